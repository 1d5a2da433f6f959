using BackendHttp;
using Tumbrix.Core;

namespace Tumbrix.Backend.Tests;

public sealed class BackendServerTests : IDisposable
{
    private const string SignIn = "/v2/account/authenticate/device";

    private readonly Headless m_Run = Headless.Start();
    private readonly FakeTransport m_Transport = new();
    private readonly BackendServer m_Server;
    private readonly List<string> m_Log = [];

    public BackendServerTests()
    {
        Log.Handler = x => m_Log.Add(x.Text);
        m_Server = new(new() { Environments = { new() { Type = BackendEnvironmentType.Prod, Port = 7350, ServerKey = "key" } } }) { Transport = () => m_Transport };
    }

    public void Dispose()
    {
        m_Server.Dispose();
        m_Run.Dispose();
    }

    [Fact]
    public void A_device_signs_in_once_and_its_session_is_used_again()
    {
        int finished = 0;
        Accept(3600);
        m_Server.SubscribeOnInitFinishedEvent(() => finished++);
        m_Server.StartServer("");
        Settle(() => m_Server.IsUserAuthenticated);
        string device = m_Server.DeviceId;
        Assert.Equal(("u-1", 1, 1), (m_Server.UserId, finished, SignIns));
        Assert.Contains(device, m_Transport.Sent[0]);

        m_Server.StopServer();
        m_Server.StartServer("");
        Assert.True(m_Server.IsUserAuthenticated);
        Assert.Equal((device, 1), (m_Server.DeviceId, SignIns));

        Pass(3599);
        Assert.Equal(1, SignIns);
        Pass(2);
        Settle(() => SignIns == 2);

        Assert.DoesNotContain(m_Log, x => x.Contains(device) || x.Contains(FakeTransport.Token(Expiry(3600))));
        Assert.DoesNotContain(Directory.GetFiles(Files.DataFolder), x => File.ReadAllText(x).Contains(device));
        m_Server.ClearUserData();
        m_Server.StopServer();
        m_Server.StartServer("");
        Assert.NotEqual(device, m_Server.DeviceId);
    }

    [Theory]
    [InlineData(401, """{"code":16}""")]
    [InlineData(500, "nonsense")]
    [InlineData(200, """{"token":"x"}""")]
    public void Failed_sign_ins_wait_longer_each_time(int status, string body)
    {
        int finished = 0;
        m_Transport.Answer = _ => (status, body);
        m_Server.SubscribeOnInitFinishedEvent(() => finished++);
        m_Server.StartServer("");
        int attempts = 0;
        foreach (int wait in (int[])[4, 8, 16, 32, 64, 120, 120])
        {
            attempts++;
            Settle(() => m_Log.Count(x => x.Contains("Failed to log in")) == attempts);
            Pass(wait - 1);
            Assert.Equal(attempts, SignIns);
            Pass(1.5f);
        }
        Assert.Equal(1, finished);

        Settle(() => m_Log.Count(x => x.Contains("Failed to log in")) == 8);
        Device.ForceOffline = true;
        Pass(121);
        Settle(() => SignIns == 9);
        Pass(1);
        Accept(3600);
        Pass(1.5f);
        Settle(() => m_Server.IsUserAuthenticated);
    }

    [Fact]
    public void A_server_that_refuses_every_session_is_asked_less_and_less()
    {
        string token = FakeTransport.Token(Expiry(86400));
        m_Transport.Answer = path => path == SignIn ? (200, $$"""{"token":"{{token}}"}""") : (401, """{"code":16}""");
        // A feature that asks at once whenever it can.
        m_Server.OnUserAuthenticated += () => m_Server.Client!.Send(Routes.GetPlayerProfile, new(), _ => { }, _ => { }, _ => { });
        m_Server.StartServer("");
        for (int second = 0; second < 100; second++)
        {
            Pass(1);
            for (int i = 0; i < 5; i++)
            {
                Thread.Sleep(1);
                m_Run.Frames(1, 0);
            }
        }
        Assert.InRange(SignIns, 4, 7);
    }

    [Fact]
    public void A_clock_that_is_ahead_does_not_renew_without_end()
    {
        Accept(-86400);
        m_Server.StartServer("");
        Settle(() => m_Server.IsUserAuthenticated);
        Pass(100);
        Assert.Equal(1, SignIns);
    }

    private int SignIns
    {
        get { lock (m_Transport.Sent) return m_Transport.Sent.Count(x => x.Contains(SignIn)); }
    }

    private void Accept(long life)
    {
        string token = FakeTransport.Token(Expiry(life));
        m_Transport.Answer = _ => (200, $$"""{"token":"{{token}}"}""");
    }

    private static long Expiry(long life) => new DateTimeOffset(Time.Utc).ToUnixTimeSeconds() + life;

    private void Pass(float seconds)
    {
        m_Run.Frames(1, seconds);
        m_Server.Tick();
    }

    /// <summary>Lets answers arrive while the game's time stands still.</summary>
    private void Settle(Func<bool> done)
    {
        for (int i = 0; i < 5000 && !done(); i++)
        {
            Thread.Sleep(1);
            m_Run.Frames(1, 0);
        }
        Assert.True(done());
    }
}
