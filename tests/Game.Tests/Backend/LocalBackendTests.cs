/*
 * Runs the game's client against the local server that LocalServices and ProcessInstaller bring,
 * with no fake transport between. Open builds a small component with the needed bindings, and
 * Until drives frames until an answer has come.
 */
using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Shell;

namespace Tumbrix.Tests;

public class LocalBackendTests
{
    [Fact]
    public void The_game_signs_in_to_the_server_beside_it_and_takes_its_time()
    {
        using var run = Headless.Start();
        var game = Open(run);
        bool isStarted = false;
        game.Manager.StartServer(() => isStarted = true);
        Until(run, () => isStarted && TrustedTime.Trusted);

        Assert.True(game.Server.IsUserAuthenticated);
        // The length of a GUID written with its dashes.
        Assert.Equal(36, game.Manager.UserId.Length);
        Assert.Equal(new DateTimeOffset(Time.Utc).ToUnixTimeSeconds(), TrustedTime.Timestamp);
        // Time goes on evenly while the server is asked again.
        run.Frames(1, TrustedTime.ServerRefreshInSec + 100);
        Assert.InRange((TrustedTime.ServerNowNew - Time.Utc).TotalSeconds, -1, 1);
        Assert.InRange(TrustedTime.Timestamp - new DateTimeOffset(Time.Utc).ToUnixTimeSeconds(), -1, 1);
        string? code = null;
        game.Server.Client!.Send(Routes.InvitationsSync, new(), x => code = x.Data!.Data!.InviteCode, _ => { }, _ => { });
        Until(run, () => code != null);
    }

    [Fact]
    public void Without_its_own_server_the_game_is_offline()
    {
        using var run = Headless.Start();
        // The server can't have its folder.
        Files.Replace("server", "in the way");
        var game = Open(run);
        bool isStarted = false;
        game.Manager.StartServer(() => isStarted = true);
        Until(run, () => isStarted);
        Assert.False(game.Server.IsUserAuthenticated);
    }

    private static Game Open(Headless run) =>
        run.Create<Game>(b =>
        {
            new LocalServices().Install(b);
            new ProcessInstaller().Install(b);
            b.Bind<BackendServer>().Interfaces().Self();
            b.Bind<BackendServerManager>().Interfaces();
        });

    private static void Until(Headless run, Func<bool> done)
    {
        // The sleep gives the server real time to work, while the frame moves game time by just a
        // millisecond. After 5000 rounds it gives up, and the assert fails. The condition is asked
        // once more at the end, so it must stay true once met.
        for (int i = 0; i < 5000 && !done(); i++)
        {
            Thread.Sleep(1);
            run.Frames(1, 0.001f);
        }
        Assert.True(done());
    }

    private sealed class Game : Component
    {
        [Inject]
        public IServerManager Manager = null!;

        [Inject]
        public BackendServer Server = null!;

        protected override void Build(Builder b) => b.Use<TrustedTime>();
    }
}
