/*
 * Checks when BackendServer signs a device in, when it keeps a session and how long it waits after
 * a failure. The tests run on BackendRun, whose transport answers at once, so a sign-in is over
 * when StartServer returns unless the answers are held back. Time moves on only by Pass or a shift
 * of the clock, and the number of sign-in requests sent shows whether the server asked again.
 */
using BackendHttp;
using Tumbrix.Backend;

namespace Tumbrix.Tests;

public class BackendServerTests
{
    [Fact]
    public void A_device_signs_in_once_and_its_session_is_used_again()
    {
        using var run = new BackendRun();
        int finished = 0;
        // Has the same life as the one Accept makes, so that the searches below know which text to
        // look for.
        string token = BackendRun.Token(3600);
        run.Accept(3600);
        run.Server.SubscribeOnInitFinishedEvent(() => finished++);
        run.Server.StartServer("");
        Assert.True(run.Server.IsUserAuthenticated);
        string device = run.Server.DeviceId;
        Assert.Equal(("u-1", 1, 1), (run.Server.UserId, finished, run.SignIns));
        Assert.Contains(device, run.Transport.Sent[0]);

        run.Server.StopServer();
        run.Server.StartServer("");
        Assert.True(run.Server.IsUserAuthenticated);
        Assert.Equal((device, 1), (run.Server.DeviceId, run.SignIns));

        // One second before the end of the 3600 the session still serves; at 3601 a second sign-in
        // follows.
        run.Pass(3599);
        Assert.Equal(1, run.SignIns);
        run.Pass(2);
        Assert.Equal(2, run.SignIns);

        Assert.DoesNotContain(run.Log, x => x.Contains(device) || x.Contains(token));
        // Writes out what is pending, so that the search of the files sees it.
        Saves.Flush();
        Assert.DoesNotContain(Directory.GetFiles(Files.DataFolder), x =>
            File.ReadAllText(x) is var text && (text.Contains(device) || text.Contains(token))
        );
        // Until now the device kept its id over a restart; once the data is cleared, the next
        // start makes a new one.
        run.Server.ClearUserData();
        run.Server.StopServer();
        run.Server.StartServer("");
        Assert.NotEqual(device, run.Server.DeviceId);
    }

    /// <summary>
    /// A refusal, an unreadable body and a token that can't be read are treated alike.
    /// </summary>
    [Theory]
    [InlineData(401, """{"code":16}""")]
    [InlineData(500, "nonsense")]
    [InlineData(200, """{"token":"x"}""")]
    public void Failed_sign_ins_wait_longer_each_time(int status, string body)
    {
        using var run = new BackendRun();
        int finished = 0;
        run.Transport.Answer = _ => (status, body);
        run.Server.SubscribeOnInitFinishedEvent(() => finished++);
        run.Server.StartServer("");
        int attempts = 0;
        // The wait doubles from 4 seconds and stays at 120. Each round stops a second short of the
        // wait, where no new try may have been made, then goes half a second past it. The first
        // try and seven rounds make eight failures.
        foreach (int wait in (int[])[4, 8, 16, 32, 64, 120, 120])
        {
            attempts++;
            Assert.Equal(attempts, run.Log.Count(x => x.Contains("Failed to log in")));
            run.Pass(wait - 1);
            Assert.Equal(attempts, run.SignIns);
            run.Pass(1.5f);
        }
        // The start counts as finished after the first failure, and later tries don't report it
        // again.
        Assert.Equal(1, finished);

        Assert.Equal(8, run.Log.Count(x => x.Contains("Failed to log in")));
        Device.ForceOffline = true;
        run.Pass(121);
        Assert.Equal(9, run.SignIns);
        // After the ninth try, made while offline, the next comes within 2.5 seconds instead of
        // 120.
        run.Pass(1);
        run.Accept(3600);
        run.Pass(1.5f);
        Assert.True(run.Server.IsUserAuthenticated);
    }

    [Fact]
    public void A_server_that_refuses_every_session_is_asked_less_and_less()
    {
        using var run = new BackendRun();
        run.Accept(86400, _ => (401, """{"code":16}"""));
        // A feature that asks at once whenever it can.
        run.Server.OnUserAuthenticated.Listen(new(), () => run.Server.Client!.Send(Routes.GetPlayerProfile, new(), _ => { }, _ => { }, _ => { }));
        // The listener must be there before the start, as the sign-in succeeds within this call.
        // Its request gets a 401, which asks for a sign-in again.
        run.Server.StartServer("");
        for (int second = 0; second < 100; second++)
            run.Pass(1);
        // Waits of 4, 8, 16 and 32 seconds, for instance, would put sign-ins at 0, 4, 12, 28 and
        // 60: five in 100 seconds.
        Assert.InRange(run.SignIns, 4, 7);
    }

    [Fact]
    public void A_session_that_ended_while_the_machine_slept_is_not_used_again()
    {
        using var run = new BackendRun();
        run.Accept(3600);
        run.Server.StartServer("");
        Assert.Equal(new DateTimeOffset(Time.Utc).ToUnixTimeSeconds(), Core.TrustedTime.Timestamp);
        // Moves the clock without a frame or a tick, so the restart itself has to notice that the
        // session of one hour is over.
        Time.ShiftUtc(TimeSpan.FromHours(2));
        run.Server.StopServer();
        run.Server.StartServer("");
        Assert.Equal(2, run.SignIns);
    }

    [Theory]
    [InlineData("false", true)]
    [InlineData("true", false)]
    public void An_account_that_the_server_made_anew_is_linked_to_nothing(string created, bool staysLinked)
    {
        using var run = new BackendRun();
        var email = new EmailPasswordAuthProvider(run.Server);
        run.Server.AuthProviders = [email];
        // Linked before the start, because the answer to the sign-in decides whether the link
        // stays.
        email.SetLinked();
        run.Transport.Answer = _ => (200, $$"""{"token":"{{BackendRun.Token(3600)}}","created":{{created}}}""");
        run.Server.StartServer("");
        Assert.Equal(staysLinked, email.IsLinked());
    }

    [Fact]
    public void A_clock_that_is_ahead_does_not_renew_without_end()
    {
        using var run = new BackendRun();
        // By the game's clock this token ended a day ago, yet the fresh session counts and isn't
        // renewed at the next tick.
        run.Accept(-86400);
        run.Server.StartServer("");
        Assert.True(run.Server.IsUserAuthenticated);
        run.Pass(100);
        Assert.Equal(1, run.SignIns);
    }

    [Fact]
    public void The_start_does_not_wait_long_for_a_server_that_never_answers()
    {
        using var run = new BackendRun();
        run.NeverAnswer();
        run.Server.StartServer("");
        Assert.False(run.Server.IsInitFinished);
        run.Pass(BackendServer.Patience + 0.1f);
        Assert.True(run.Server.IsInitFinished);
    }
}
