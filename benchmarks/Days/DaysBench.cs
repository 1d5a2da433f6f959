/*
 * Runs the days in order on one data folder and turns the outcome into an exit code. Run reads the
 * options and creates a temporary folder; Life.Live plays each day there, so each starts from what
 * the last one saved. With --keep, every evening's folder is stored along with the results so far,
 * and --from resumes from such a copy. Report then prints the aims and decides whether the run
 * passes.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Tumbrix.Bench.Days;

/// <summary>Plays the regular player's first sixty days through the real screens, and holds what came of them against the aims.</summary>
public static class DaysBench
{
    private const string Help = """
        ./bench days            60 days of ten levels, a line for each. Fails when an aim is missed
          --days 3              only the first so many
          --forgive-luck        a day's wins and the screens that happen to fall together don't fail it
          --seed 2              another player
          --each                tells of each level, the screens after it, and where the day's coins, stars and cards came from
          --keep FOLDER         keeps his data folder of each evening there
          --from 21             goes on from the evening before, as it was kept
        """;

    /// <summary>After every so many days a copy of the player stays away for a week.</summary>
    private const int DaysBetweenAbsences = 10;

    /// <summary>A Monday; from here the events of the week and of the month fall as the timetable counts them.</summary>
    private static readonly DateTime s_FirstStart = new(2026, 2, 2, 12, 0, 0, DateTimeKind.Utc);

    public static int Run(string[] args)
    {
        // Set before anything is parsed or printed, so numbers look the same whatever the
        // machine's language.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        if (args.Contains("--help"))
        {
            Console.WriteLine(Help);
            return 0;
        }
        // Gives the word after the name, or null if the name is absent or comes last; the callers
        // then use their defaults.
        string? Option(string name) => args.SkipWhile(arg => arg != name).ElementAtOrDefault(1);

        // The player lives in this folder, which is deleted at the end even after a dead end. Only
        // what --keep copied outlasts the run.
        var work = Directory.CreateTempSubdirectory("tumbrix-");
        try
        {
            var life = new Life(work.FullName, Option("--keep"), int.Parse(Option("--seed") ?? "1"), args.Contains("--each"));
            // --days names the last day, not how many to play: --from 21 --days 30 plays ten days,
            // 21 to 30.
            var days = life.Live(int.Parse(Option("--from") ?? "1"), int.Parse(Option("--days") ?? "60"));
            return Report(days, args.Contains("--forgive-luck")) ? 0 : 1;
        }
        catch (DeadEndException e)
        {
            Console.Error.WriteLine($"{e.Seen}A dead end: {e.Message}\n{e.StackTrace}");
            return 1;
        }
        finally
        {
            work.Delete(recursive: true);
        }
    }

    private static bool Report(List<DayResult> days, bool forgivesLuck)
    {
        var aims = DayAims.Of(days).ToList();
        Console.WriteLine($"\n  {"", -34}{"Found", -30}Aim");
        foreach (var (what, found, aim, isMet, _) in aims)
            Console.WriteLine($"  {what, -34}{found, -29} {aim}{(isMet ? "" : "   missed")}");
        // A missed aim fails the run, except one that needs luck when luck is forgiven.
        return aims.TrueForAll(aim => aim.IsMet || forgivesLuck && aim.NeedsLuck);
    }

    private sealed class Life(string work, string? kept, int seed, bool tellsEach)
    {
        private const string ResultsFile = "days.json";

        private readonly string m_Folder = Directory.CreateDirectory(Path.Combine(work, "player")).FullName;

        public List<DayResult> Live(int first, int last)
        {
            var days = first > 1 ? Resume(first - 1) : [];
            // Features met on resumed days are left out, so they aren't reported as new again.
            var unmet = Timetable.Features.Where(feature => !days.Exists(day => day.New.Contains(feature.Name))).ToList();
            Console.WriteLine(DayResult.Head);
            for (int number = first; number <= last; number++)
            {
                var result = new DayResult(number);
                var date = s_FirstStart.AddDays(number - 1);
                Play(result, date, unmet);
                // Day 10 falls on 11 February, so the copy comes back on the 19th, with seven
                // whole days skipped. The result isn't printed or stored until after this, so it
                // includes that arrival.
                if (number % DaysBetweenAbsences == 0)
                    StayAway(result, date.AddDays(8));
                // Measured after the day is disposed and garbage is collected, so growth from line
                // to line points to something still held.
                Tell($"{GC.GetTotalMemory(forceFullCollection: true) / 1e6:0} MB are left of the closed game");
                days.Add(result);
                Console.WriteLine(result);
                // Writes all days so far, not just this one, because Resume reads a single
                // evening's file to get the whole list.
                if (kept is not null)
                    File.WriteAllText(Path.Combine(Copy(m_Folder, KeptFolder(number)), ResultsFile), JsonSerializer.Serialize(days));
            }
            return days;
        }

        // Methods of their own: a variable of the days' loop would keep a closed game in memory, where the next day would measure it.

        [MethodImpl(MethodImplOptions.NoInlining)]
        private void Play(DayResult result, DateTime date, List<Timetable.Feature> unmet)
        {
            // Gives each day its own seed: player 1 has 1003 on day 3, player 2 has 2003. The
            // seeds of two players don't meet in runs of up to 1000 days.
            using var day = new Day(result, m_Folder, date, 1000 * seed + result.Day, unmet, Tell);
            day.Play();
        }

        [MethodImpl(MethodImplOptions.NoInlining)]
        private void StayAway(DayResult result, DateTime back)
        {
            // Works on a copy, so the absence leaves no trace in the folder from which the next
            // day starts. The empty list of unmet features keeps the visit from marking any as
            // met.
            using var day = new Day(result, Copy(m_Folder, Path.Combine(work, "away")), back, seed, [], Tell);
            day.Arrive(Occasion.WeekAway);
        }

        /// <summary>
        /// Copy runs first, as an argument, so the player's folder is restored before the results
        /// are read from it.
        /// </summary>
        private List<DayResult> Resume(int evening) =>
            JsonSerializer.Deserialize<List<DayResult>>(File.ReadAllText(Path.Combine(Copy(KeptFolder(evening), m_Folder), ResultsFile)))!;

        /// <summary>
        /// Live checks kept before it asks for a folder, so the exception can only come from
        /// resuming.
        /// </summary>
        private string KeptFolder(int day) => Path.Combine(kept ?? throw new ArgumentException("--from needs --keep."), $"day-{day}");

        private void Tell(string line)
        {
            if (tellsEach)
                Console.WriteLine($"      {line}");
        }

        /// <summary>
        /// The target is deleted first, which drops files that the source no longer has and keeps
        /// File.Copy from failing on existing ones. So it must never be the source or a folder
        /// above it. Empty folders aren't carried over.
        /// </summary>
        private static string Copy(string from, string to)
        {
            if (Directory.Exists(to))
                Directory.Delete(to, recursive: true);
            foreach (string file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
            {
                string copy = Path.Combine(to, Path.GetRelativePath(from, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
            return to;
        }
    }
}
