using System.Diagnostics;

namespace Tumbrix.Engine;

/// <summary>Several journeys, one after the other in one process: more than half the cost of a short one is compiling the game.</summary>
internal static class JourneyBatch
{
    /// <summary>A line for each; of several, only one that fails shows more than its monkey's report. Gives back how many failed.</summary>
    public static int Play(IReadOnlyList<string> files, Func<string, int> play)
    {
        var (output, errors) = (Console.Out, Console.Error);
        int failed = 0;
        foreach (string file in files)
        {
            var written = new StringWriter();
            var both = TextWriter.Synchronized(written);
            Console.SetOut(both);
            Console.SetError(both);
            // The name comes first, in case the journey takes the process with it.
            output.Write($"{Path.GetFileNameWithoutExtension(file)}: ");
            var clock = Stopwatch.StartNew();
            bool held;
            try
            {
                held = play(file) == 0;
            }
            finally
            {
                Console.SetOut(output);
                Console.SetError(errors);
            }
            output.WriteLine($"1 run, {(held ? 0 : 1)} failed, {clock.Elapsed.TotalSeconds:F1} s");
            if (!held || files.Count == 1)
                output.Write(written);
            else
                foreach (
                    string line in written.ToString().Split(Environment.NewLine).Where(line => line.StartsWith(Monkey.Name, StringComparison.Ordinal))
                )
                    output.WriteLine(line);
            failed += held ? 0 : 1;
        }
        output.WriteLine($"Total: {files.Count}, Errors: 0, Failed: {failed}, Skipped: 0");
        return failed;
    }
}
