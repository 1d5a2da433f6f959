using System.Text.Json;
using Tumbrix.Shell;
using Tumbrix.UI;

namespace Tumbrix.Bench.Home;

/// <summary>
/// Plays the journeys and lets the monkey into every scene, dealt out to several processes, and lists what each screen took to open.
/// So a new screen is measured as soon as a journey or a scene opens it.
/// </summary>
public static class ScreensBench
{
    public const string Hand = "home-screens";

    private const double Budget = 16;
    private const string SceneVisit = "benchmarks/Home/scene-visit.txt";

    /// <summary>Of the long journeys only these are played: a tour of day-60, and those with screens that no short one opens.</summary>
    private static readonly string[] s_Long = ["monkey-day-60", "rare-screens", "story-vote"];

    public static void Run()
    {
        // Watching allocates, so a journey that counts bytes would not hold.
        var journeys = Directory
            .GetFiles("tests/journeys", "*.txt")
            .Where(file => !File.ReadLines(file).Any(line => line.Split(' ')[0] is "long" or "idle"))
            .Order();
        // A scene with a slash in its name shows one file, such as a chunk.
        string[] plays = [.. s_Long.Select(name => $"tests/journeys/{name}.txt"), .. journeys, .. Showcases.Names.Where(name => !name.Contains('/'))];
        int hands = Math.Max(1, Environment.ProcessorCount - 1);
        var answers = Enumerable
            .Range(0, hands)
            .Select(hand => HomeBench.Start(Environment.ProcessPath!, [Hand, .. plays.Where((_, i) => i % hands == hand)]))
            .Select(process => process.StandardOutput.ReadToEndAsync())
            .ToList();
        Report([.. answers.SelectMany(answer => JsonSerializer.Deserialize<List<Opening>>(answer.Result)!)]);
    }

    /// <summary>One process's part of the journeys and scenes. It answers with all its openings, as JSON.</summary>
    public static int Play(string[] plays)
    {
        var watcher = new OpeningWatcher();
        Profile.Watcher = watcher;
        foreach (string play in plays)
            Watch(play);
        // Many screens come once only. Where that first time was within the budget, a second one has nothing to show.
        var slowOnce = watcher
            .Openings.Where(opening => !opening.IsLoad)
            .GroupBy(opening => opening.Screen)
            .Where(all => all.Count() == 1 && all.First().Milliseconds > Budget);
        foreach (string play in slowOnce.Select(all => all.First().Play).Distinct().ToList())
            Watch(play);
        Console.WriteLine(JsonSerializer.Serialize(watcher.Openings));
        return 0;

        void Watch(string play)
        {
            watcher.Play = play;
            // A scene may well let the monkey do what the game would not, so only a journey must hold.
            if (!File.Exists(play))
                PlaysThrough(SceneVisit, "--scene", play);
            else if (!PlaysThrough(play))
                Console.Error.WriteLine($"  The journey {play} did not hold.");
        }
    }

    /// <summary>In this process, without a window and without its log.</summary>
    public static bool PlaysThrough(string journey, params string[] options)
    {
        var output = Console.Out;
        Console.SetOut(TextWriter.Null);
        bool held = App.Run(["--no-window", "--journey", journey, .. options], GameStart.Run, "pictures/hero") == 0;
        Console.SetOut(output);
        return held;
    }

    private static void Report(List<Opening> all)
    {
        var measured = (
            from opening in all
            where !opening.IsLoad
            group opening by opening.Screen into screen
            let warmest = screen.Max(opening => opening.Warmth)
            let later = screen.Where(opening => opening.Warmth == warmest).ToList()
            orderby Median(later) descending
            select (Name: screen.Key, First: screen.Where(opening => opening.Warmth == Warmth.First), Later: later)
        ).ToList();

        Console.WriteLine($"  The worst frame of an opening, in ms of the game's own code: the median of the later ones is at most {Budget}.");
        Console.WriteLine("  *: never opened twice in one game, so it was built and read anew each time; **: its first time is the only one.");
        Console.WriteLine($"    {"", -44} {"first", 6} {"later", 6} {"worst", 6} {"times", 6}  worst in");
        foreach (var (name, first, later) in measured)
        {
            var worst = later.MaxBy(opening => opening.Milliseconds)!;
            string stars = new('*', Warmth.Again - worst.Warmth);
            Console.WriteLine(
                $"    {$"{name} {stars}", -44} {Median(first), 6:0.0} {Median(later), 6:0.0} {worst.Milliseconds, 6:0.0} {later.Count, 6}  "
                    + $"{Path.GetFileName(worst.Play)}{HomeBench.Verdict(Median(later) <= Budget)}"
            );
        }

        var unreached = typeof(UIFrame)
            .Assembly.GetTypes()
            .Where(type => !type.IsAbstract && (type.IsSubclassOf(typeof(UIScreenBase)) || type.IsAssignableTo(typeof(INavBarScreen))))
            .Select(type => type.Name)
            .Except(measured.Select(screen => screen.Name))
            .Order()
            .ToList();
        int slow = measured.Count(screen => Median(screen.Later) > Budget);
        Console.WriteLine($"  screens: {measured.Count} measured, {slow} over {Budget} ms (none){HomeBench.Verdict(slow == 0)}");
        Console.WriteLine(
            $"  not reached: {unreached.Count} (none){HomeBench.Verdict(unreached.Count == 0)} {string.Join(", ", unreached)}".TrimEnd()
        );
        foreach (var load in all.Where(opening => opening.IsLoad).GroupBy(opening => opening.Screen))
            Console.WriteLine(
                $"  the frame of {load.Key}, which has no budget: {Median(load.Where(opening => opening.Warmth == Warmth.First)):0} ms the first time, "
                    + $"then {Median(load.Where(opening => opening.Warmth == Warmth.Again)):0} ms"
            );

        static double Median(IEnumerable<Opening> openings) => HomeBench.Median(openings.Select(opening => opening.Milliseconds).DefaultIfEmpty());
    }
}
