/*
 * Run turns the options into campaigns and picks one of two ways to play them. With --shots the
 * first campaign runs in a window and leaves pictures. Otherwise PlaySideBySide shares all of them
 * out among worker processes, which are this same program started with the worker argument, and
 * gathers their results. Those are then held against the aims, after a second round for chunks in
 * doubt, or summed up for each chunk and style. The exit code is 1 when an aim is missed.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using Tumbrix.DevTools;

namespace Tumbrix.Bench.Play;

/// <summary>Plays the game's levels in three ways and holds what came of it against the aims.</summary>
public static class PlayBench
{
    private const string Help = """
        ./bench play            45 levels over 4 seeds: steering, sweeping, holding, and at first only pressing. Fails when an aim is missed;
                                a chunk that misses one is first played again, alone
          --levels 10-20        only these
          --seeds 1,2           each is a player with cards of his own; 1 keeps the first ones
          --styles Steering     or Sweeping, Holding, Pressing
          --chunks fort,wall    each of these alone, in place of the first of the levels, and a line for each style
          --waves 1,1.5         there, with the enemy's waves so many times as large
          --run 7               each as if so many had just been won in a row: 2 and 5 make them hard, 7 super hard
          --power-up            there, with one of them in each
          --upgrades 5          with cards so many levels further
          --jobs 3              processes side by side
          --each                tells of each level
          --shots FOLDER        in a window: the first of all that, with pictures of each fight
          --at 6,12             after so many seconds of it
          --film 20,30,0.5      instead from, until and every so many seconds of the run: also of storms and defeats
        """;
    /// <summary>
    /// Makes a started process answer campaigns from its input instead of reading options.
    /// </summary>
    private const string Worker = "--worker";

    /// <summary>Levels in which each player meets a chunk in doubt again. More than so many chunks don't miss their aims by chance.</summary>
    private const int Again = 3,
        MostInDoubt = 10;

    public static int Run(string[] args)
    {
        // Options such as 1.5 must be read with a point whatever the machine's language is. It
        // comes before the branch for workers, so it holds for them too.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        if (args is [Worker])
            return Work();
        if (args.Contains("--help"))
        {
            Console.WriteLine(Help);
            return 0;
        }

        // Takes the argument that follows the name, or the usual value if there is none, and
        // splits it at commas. Only for --levels a dash splits too: 10-20 becomes 10 and 20, of
        // which the first and the last are used as a range. A single 12 is both.
        string[] Option(string name, string usual) =>
            (args.SkipWhile(arg => arg != name).ElementAtOrDefault(1) ?? usual).Split(
                [',', name == "--levels" ? '-' : ','],
                StringSplitOptions.RemoveEmptyEntries
            );

        int[] levels = [.. Option("--levels", "1-45").Select(int.Parse)];
        string[] chunks = Option("--chunks", "");
        // Only a single number matches; with several, run stays null.
        int? run = Option("--run", "") is [var wins] ? int.Parse(wins) : null;
        int upgrades = int.Parse(Option("--upgrades", "0")[0]);
        // Without chunks, DefaultIfEmpty gives one null, so that the query still yields campaigns.
        // A named chunk is played in the first level alone, and a style whose last level lies
        // before the first one is dropped. Two chunks with two waves and four seeds make 16
        // campaigns for one style. The style changes slowest and the seed fastest, which decides
        // which campaign is the first and so gets the pictures.
        var campaigns = (
            from style in Option("--styles", chunks.Length > 0 ? "Steering" : "Steering,Sweeping,Holding,Pressing").Select(Enum.Parse<PlayStyle>)
            from chunk in chunks.DefaultIfEmpty()
            let last = chunk is not null ? levels[0]
            : style == PlayStyle.Pressing ? Math.Min(levels[^1], Aims.FirstThatAsks - 1)
            : levels[^1]
            where levels[0] <= last
            from waves in Option("--waves", "1").Select(float.Parse)
            from seed in Option("--seeds", "1,2,3,4").Select(int.Parse)
            select new Campaign(style, seed, levels[0], last, chunk, waves, run, upgrades, args.Contains("--power-up"))
        ).ToList();
        // Only exactly three numbers after --film make a film; otherwise pictures are taken at the
        // times of --at.
        if (Option("--shots", "") is [var folder])
            return Option("--film", "").Select(float.Parse).ToArray() is [var start, var end, var every]
                ? Film(campaigns[0], folder, start, end, every)
                : Photograph(campaigns[0], folder, [.. Option("--at", "7").Select(float.Parse)]);

        int jobs = int.Parse(Option("--jobs", "3")[0]);
        bool tells = args.Contains("--each");
        var results = PlaySideBySide(campaigns, jobs, tells);
        if (chunks.Length == 0 && run is not null)
            return Report([.. Aims.OfRun(results)]) ? 0 : 1;
        if (chunks.Length == 0)
        {
            // With no doubts there is nothing to repeat, and with more than 10 repeating is given
            // up; the first results then stand in for the second round.
            var inDoubt = Aims.InDoubt(results).ToList();
            if (inDoubt.Count is 0 or > MostInDoubt)
                return Report([.. Aims.Of(results, results)]) ? 0 : 1;
            // A doubt at level 12 is played by each seed in levels 12 to 14, always steering and
            // with ordinary waves. Two doubts and four seeds make 8 campaigns.
            var again =
                from doubt in inDoubt
                from seed in campaigns.Select(campaign => campaign.Seed).Distinct()
                select new Campaign(PlayStyle.Steering, seed, doubt.Level, doubt.Level + Again - 1, doubt.Chunk, 1, null, upgrades);
            return Report([.. Aims.Of(results, PlaySideBySide([.. again], jobs, tells))]) ? 0 : 1;
        }
        // Results arrive in the order in which workers finish, so they are sorted here. All seeds
        // and waves of a chunk share its group. No aims are checked, hence the 0.
        foreach (var chunk in results.GroupBy(level => (level.Fights[0].Chunk, level.Style)).OrderBy(chunk => chunk.Key))
            Console.WriteLine(Summary.Of(chunk.Key.Chunk, chunk.Key.Style, [.. chunk]));
        return 0;
    }

    /// <summary>
    /// Prints every aim before it judges, so that one miss doesn't hide the others.
    /// </summary>
    private static bool Report(List<(string What, string Found, string Aim, bool IsMet)> aims)
    {
        Console.WriteLine($"  {"From level 6, without bonus levels", -44}{"Found", -30}Aim");
        foreach (var (what, found, aim, isMet) in aims)
            Console.WriteLine($"  {what, -44}{found, -29} {aim}{(isMet ? "" : "   missed")}");
        return aims.TrueForAll(aim => aim.IsMet);
    }

    // The game's world is static, so only processes can play side by side. Each is told a campaign a line, and answers with a line.

    private static List<LevelResult> PlaySideBySide(List<Campaign> campaigns, int jobs, bool tells)
    {
        var left = new Queue<Campaign>(campaigns);
        var results = new List<LevelResult>();
        // No more workers than campaigns. Each feeder blocks while its worker plays, so it gets a
        // thread of its own.
        Task.WaitAll(Enumerable.Range(0, Math.Min(jobs, campaigns.Count)).Select(_ => Task.Factory.StartNew(Feed, TaskCreationOptions.LongRunning)));
        return results;

        void Feed()
        {
            // Errors aren't redirected: what a worker logs there reaches the console and can't be
            // mistaken for an answer.
            using var worker = Process.Start(
                new ProcessStartInfo(Environment.ProcessPath!, ["play", Worker]) { RedirectStandardInput = true, RedirectStandardOutput = true }
            )!;
            while (Next() is { } campaign)
            {
                worker.StandardInput.WriteLine(JsonSerializer.Serialize(campaign));
                // No line means that the worker has ended without an answer. The exception names
                // the campaign and surfaces from WaitAll.
                string answer = worker.StandardOutput.ReadLine() ?? throw new InvalidOperationException($"The game ended in {campaign}.");
                var played = JsonSerializer.Deserialize<List<LevelResult>>(answer)!;
                // Feeders share the list; printing under the same lock keeps the levels of one
                // campaign together.
                lock (results)
                {
                    results.AddRange(played);
                    if (tells)
                        played.ForEach(Console.WriteLine);
                }
            }
            // The end of input is what ends the loop in Work; without it, waiting for the exit
            // would never return.
            worker.StandardInput.Close();
            worker.WaitForExit();
        }

        Campaign? Next()
        {
            lock (left)
                return left.TryDequeue(out var campaign) ? campaign : null;
        }
    }

    /// <summary>
    /// Exactly one line must go out for each that comes in, as the feeder reads one answer before
    /// it sends more. Anything else written to the output would be taken for an answer.
    /// </summary>
    private static int Work()
    {
        while (Console.ReadLine() is { } line)
            Console.WriteLine(JsonSerializer.Serialize(JsonSerializer.Deserialize<Campaign>(line)!.PlayWithoutWindow()));
        return 0;
    }

    /// <summary>
    /// Seconds count anew in each fight, so each chunk gets its own pictures. The comparison is
    /// exact, and the seconds grow by ScriptedPlayer.Reaction with each look, so a time between two
    /// looks gives no picture.
    /// </summary>
    private static int Photograph(Campaign campaign, string folder, float[] seconds) => InWindow(campaign, () => campaign.Start(
                Console.WriteLine,
                (level, fight) =>
                {
                    if (seconds.Contains(fight.Seconds))
                        App.TakePicture(Path.Combine(folder, $"{level.Number:00}-{level.Fights.Count}-{fight.Chunk}-{fight.Seconds:00}.png"));
                },
                App.Quit
            ));

    /// <summary>
    /// Goes by the time of the run, not of a fight. From 20 until 30 every 0.5 makes 21 pictures,
    /// both ends included, unless the campaign is over first and quits.
    /// </summary>
    private static int Film(Campaign campaign, string folder, float start, float end, float every) => InWindow(campaign, async () =>
        {
            campaign.Start(Console.WriteLine, looked: null, App.Quit);
            for (float at = start; at <= end; at += every)
            {
                await Async.Until(() => Time.RealNow >= at);
                App.TakePicture(Path.Combine(folder, $"{at:000.00}.png"));
            }
            // Leaves the last picture a frame before the app quits.
            await Async.Frame();
            App.Quit();
        });

    /// <summary>
    /// The fixed step is a sixtieth of a second, the same that Campaign uses without a window.
    /// </summary>
    private static int InWindow(Campaign campaign, Action start) =>
        App.Run(["--fixed", "0.016666668", "--seed", $"{campaign.Seed}", "--size", "546", "972"], start, "pictures/hero");
}
