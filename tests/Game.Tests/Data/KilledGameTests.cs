/*
 * Kills a saving game again and again and checks that no number it reported as safe is lost. The
 * test starts its own executable with a folder in an environment variable; in that process the
 * module initializer SaveUntilKilled takes over and never returns to the tests. The two talk
 * through standard output: first what was loaded, then each number after its flush.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Tumbrix.Backend;
using Tumbrix.Data;
using Tumbrix.Shop;

namespace Tumbrix.Tests;

/// <summary>The program of these tests is also the game that is killed: started with a folder, it does nothing but win, buy and save.</summary>
public sealed class KilledGameTests
{
    private const string Folder = "TUMBRIX_SAVE_UNTIL_KILLED";
    private const int Players = 5;

    /// <summary>
    /// Five players with 20 kills each make the hundred; quick mode makes ten.
    /// </summary>
    private static readonly int s_TimesEach = Environment.GetEnvironmentVariable("TEST_MODE") == "quick" ? 2 : 20;

    [Fact]
    public async Task A_game_killed_a_hundred_times_while_it_saves_loses_nothing()
    {
        var folder = Directory.CreateTempSubdirectory("tumbrix");
        await Task.WhenAll(
            Enumerable.Range(0, Players).Select(player => Task.Run(() => KillAgainAndAgain(Path.Combine(folder.FullName, $"{player}"), new(player))))
        );
        folder.Delete(recursive: true);
    }

    private static void KillAgainAndAgain(string folder, Random random)
    {
        int saved = 0;
        for (int time = 0; time < s_TimesEach; time++)
        {
            using var game = Process.Start(
                new ProcessStartInfo(Environment.ProcessPath!)
                {
                    RedirectStandardInput = true,
                    RedirectStandardOutput = true,
                    // A killed process would leave its debugger's pipes behind.
                    Environment = { [Folder] = folder, ["DOTNET_EnableDiagnostics"] = "0" },
                }
            )!;
            // The three numbers come from two records and a preference that were changed together,
            // so differing ones mean that a save was torn apart.
            int[] loaded = [.. game.StandardOutput.ReadLine()!.Split(' ').Select(int.Parse)];
            Assert.Single(loaded.Distinct());
            // More than was reported is fine, since numbers between two reports may reach the disk
            // as well.
            Assert.InRange(loaded[0], saved, int.MaxValue);

            for (int more = random.Next(3); more > 0; more--)
                saved = int.Parse(game.StandardOutput.ReadLine()!);
            Thread.Sleep(random.Next(10));
            game.Kill();
            // The piece after the last line break may be cut off, so the one before it counts:
            // "30\n4" gives 30, and "30\n40\n" gives 40. Without a line break nothing matches and
            // saved stays.
            if (game.StandardOutput.ReadToEnd().Split('\n') is [.., var last, _])
                saved = int.Parse(last);
        }
        Assert.NotEqual(0, saved);
        Assert.Empty(Directory.GetFiles(folder, "*.bad", SearchOption.AllDirectories));
    }

    /// <summary>Tells what it found, and then each number that is safe on the disk.</summary>
    [ModuleInitializer]
    internal static void SaveUntilKilled()
    {
        if (Environment.GetEnvironmentVariable(Folder) is not { } folder)
            return;
        using var run = Headless.Start(data: folder);
        (SkipetsData tickets, PromoCodeData codes) = (new(), new());
        var manager = new DataManager(new BackendServer(new()), [tickets, codes]);
        manager.SetDeviceId("device");
        manager.LoadAll(() => Console.WriteLine($"{tickets.OwnedAmount} {codes.RedeemedCodes.Count} {Prefs.Int("bought")}"));
        // Whoever should kill it may be killed himself: then its input ends.
        new Thread(() =>
        {
            Console.In.ReadToEnd();
            Environment.Exit(0);
        })
        {
            IsBackground = true,
        }.Start();
        while (true)
        {
            tickets.OwnedAmount++;
            codes.RedeemedCodes.Add($"code {tickets.OwnedAmount}");
            codes.Save();
            Prefs.Set("bought", tickets.OwnedAmount);
            run.Frames();
            if (tickets.OwnedAmount % 10 > 0)
                continue;
            // Flushed before it is printed. The other way round, a kill between the two would
            // leave a reported number that is not on disk.
            Saves.Flush();
            Console.WriteLine(tickets.OwnedAmount);
        }
    }
}
