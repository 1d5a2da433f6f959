using BackendHttp;
using Tumbrix.Core;

namespace Tumbrix.Backend.Tests;

public class LocalBackendTests
{
    [Fact]
    public void The_game_signs_in_to_the_server_beside_it_and_takes_its_time()
    {
        using var run = Headless.Start();
        var settings = Content.Get<BackendSettings>("backend/server")!;
        using var local = new LocalBackend(settings);
        using var server = new BackendServer(settings, local);
        run.Create<TrustedTime>(b => b.Instance(local));
        bool isStarted = false;
        new BackendServerManager(server, local).StartServer(() => isStarted = true);
        Until(() => isStarted && TrustedTime.Trusted);

        Assert.True(server.IsUserAuthenticated);
        Assert.Equal(36, server.UserId.Length);
        Assert.Equal(new DateTimeOffset(Time.Utc).ToUnixTimeSeconds(), TrustedTime.Timestamp);
        string? code = null;
        server.Client!.Send(Routes.InvitationsSync, new(), x => code = x.Data!.Data!.InviteCode, _ => { }, _ => { });
        Until(() => code != null);

        void Until(Func<bool> done)
        {
            for (int i = 0; i < 5000 && !done(); i++)
            {
                Thread.Sleep(1);
                run.Frames(1, 0.001f);
            }
            Assert.True(done());
        }
    }
}
