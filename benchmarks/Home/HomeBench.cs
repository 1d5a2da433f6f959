using System.Diagnostics;
using System.Globalization;

namespace Tumbrix.Bench.Home;

/// <summary>The game around the fights, for a player who has everything: the start, the idle home page, and the opening of every screen.</summary>
public static class HomeBench
{
    private const int Starts = 5;
    private const double FirstPictureSeconds = 1,
        HomePageSeconds = 3;
    private const string Stage = " s after the start: ";

    private static readonly TimeSpan s_Patience = TimeSpan.FromSeconds(60);

    /// <summary>The lines of a journey that leave day-60 on the quiet home page.</summary>
    public static string[] ComingHome { get; } = ["player day-60", "home 90", "wait 5", "home 90"];

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("tumbrix-");
        try
        {
            string data = Path.Combine(folder.FullName, "data");
            bool starts = Prepare(data, Path.Combine(folder.FullName, "prepare.txt")) && MeasureStarts(data);
            // Bytes and draw calls don't depend on what else runs, so the idle minutes pass beside the screens.
            var idle = starts ? Start(Environment.ProcessPath!, IdleBench.Hand, data).StandardOutput.ReadToEndAsync() : Task.FromResult("");
            ScreensBench.Run();
            IdleBench.WatchForHours(Path.Combine(folder.FullName, "idle.txt"));
            // The figures are indented; the rest is the game's log.
            foreach (string line in idle.Result.Split(Environment.NewLine).Where(line => line.StartsWith("  ", StringComparison.Ordinal)))
                Console.WriteLine(line);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    public static string Verdict(bool isMet) => isMet ? "" : "   missed";

    public static double Median(IEnumerable<double> values) => values.Order().ElementAt(values.Count() / 2);

    /// <summary>Another process, whose output is read here.</summary>
    public static Process Start(string program, params IEnumerable<string> arguments) =>
        Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;

    /// <summary>Leaves a data folder as day-60 does when he closes the game on the quiet home page.</summary>
    private static bool Prepare(string data, string journey)
    {
        File.WriteAllLines(journey, ComingHome);
        string now = DateTime.UtcNow.AddMinutes(-1).ToString("s");
        bool held = ScreensBench.PlaysThrough(journey, "--data", data, "--date", now);
        if (!held)
            Console.WriteLine("  day-60 could not be prepared." + Verdict(false));
        return held;
    }

    private static bool MeasureStarts(string data)
    {
        List<Dictionary<string, double>> starts = [];
        while (starts.Count < Starts)
        {
            if (StartGame(data) is not { } stages)
            {
                Console.WriteLine("  The game did not reach the home page; it needs a screen." + Verdict(false));
                return false;
            }
            starts.Add(stages);
        }
        Report("first picture", FirstPictureSeconds);
        Report("home page", HomePageSeconds);
        return true;

        void Report(string stage, double budget)
        {
            var times = starts.ConvertAll(stages => stages[stage]);
            Console.WriteLine(
                $"  {stage}: {Median(times):0.00} s after the process began (at most {budget}){Verdict(Median(times) <= budget)}; "
                    + $"{Starts} starts, {times.Min():0.00} to {times.Max():0.00} s"
            );
        }
    }

    /// <summary>The seconds to each stage of one start of the player's build, or null when it never came home.</summary>
    private static Dictionary<string, double>? StartGame(string data)
    {
        using var game = Start(Path.Combine(AppContext.BaseDirectory, "../../Game/player/Tumbrix"), "--data", data, "--profile");
        using var patience = new CancellationTokenSource(s_Patience);
        using var ending = patience.Token.Register(game.Kill);
        Dictionary<string, double> stages = [];
        while (!stages.ContainsKey("home page") && game.StandardOutput.ReadLine() is { } line)
            if (line.Split(Stage) is [var seconds, var stage])
                stages.TryAdd(stage, double.Parse(seconds, CultureInfo.InvariantCulture));
        Close(game);
        game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return stages.ContainsKey("home page") ? stages : null;
    }

    /// <summary>As a player would, so that the next start finds what this one leaves at its end.</summary>
    private static void Close(Process game)
    {
        if (game.HasExited)
            return;
        if (OperatingSystem.IsWindows())
            game.CloseMainWindow();
        else
            Process.Start("sh", ["-c", $"kill {game.Id}"]).Dispose();
    }
}
