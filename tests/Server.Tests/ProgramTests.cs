using System.Diagnostics;
using BackendHttp;

namespace Tumbrix.Server.Tests;

public class ProgramTests
{
    [Fact]
    public async Task What_was_answered_survives_a_kill()
    {
        var folder = Directory.CreateTempSubdirectory("tumbrix");
        string token = "",
            version = "";
        for (int run = 0; run < 4; run++)
        {
            using var process = Process.Start(
                new ProcessStartInfo(
                    Path.ChangeExtension(typeof(LocalServer).Assembly.Location, OperatingSystem.IsWindows() ? "exe" : null),
                    ["--port", "0", "--data-folder", folder.FullName]
                )
                {
                    RedirectStandardOutput = true,
                }
            )!;
            try
            {
                string address = (await process.StandardOutput.ReadLineAsync())!.Split(' ')[^1];
                using var http = new HttpClient { BaseAddress = new($"http://{address}") };
                var player = new TestPlayer(http) { Token = token };
                if (run == 0)
                    await player.SignIn(Routes.AuthenticateDevice, new() { Account = new() { Id = "d" } });
                else
                    Assert.Equal(
                        version,
                        (await player.Ask(Routes.ReadStorageObjects, new() { ObjectIds = [new() { Key = "P" }] })).Objects[0].Version
                    );
                version = (
                    await player.Ask(
                        Routes.WriteStorageObjects,
                        new()
                        {
                            Objects =
                            [
                                new()
                                {
                                    Key = "P",
                                    Value = $"{run}",
                                    Version = version,
                                },
                            ],
                        }
                    )
                ).Acks[0].Version!;
                token = player.Token;
            }
            finally
            {
                process.Kill();
                await process.WaitForExitAsync();
            }
        }
        folder.Delete(recursive: true);
    }

    [Fact]
    public void Options_reach_settings_and_schedule()
    {
        var settings = Options.Read(["--race-pace", "5", "--schedule", "demo", "--war", "1,2,3,4", "--update-action", "FORCE"]);
        Assert.Equal(
            (5, new Rhythm(1, 2, 3, 4), 3, UpdateCheckAction.FORCE),
            (settings.Schedule.RacePace, settings.Schedule.War, settings.Schedule.LeagueAhead, settings.UpdateAction)
        );
        Assert.Equal(300_000, Schedule.Demo.RacePace);
        Assert.Throws<ArgumentException>(() => Options.Read(["--prot", "1"]));
        Assert.Throws<ArgumentException>(() => Options.Read(["--port", "x"]));
    }
}
