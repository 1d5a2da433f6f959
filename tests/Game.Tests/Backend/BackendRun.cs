/*
 * Joins a headless game, a BackendServer and a FakeTransport, so that tests can steer answers and
 * time by hand. A test chooses the answers with Accept or NeverAnswer, starts the server, then
 * moves time on with Pass. Sent requests and log lines are kept for the asserts.
 */
using Tumbrix.Backend;

namespace Tumbrix.Tests;

/// <summary>A game without a window and a backend whose answers the test gives.</summary>
internal sealed class BackendRun : IDisposable
{
    public const string SignIn = "/v2/account/authenticate/device";

    public readonly FakeTransport Transport = new();
    public readonly BackendServer Server;
    public readonly List<string> Log = [];

    private readonly Headless m_Run = Headless.Start();

    public BackendRun()
    {
        Engine.Log.Handler = x => Log.Add(x.Text);
        Server = new(
            new()
            {
                Environments =
                {
                    new()
                    {
                        Type = BackendEnvironmentType.Prod,
                        Port = 7350,
                        ServerKey = "key",
                    },
                },
            }
        )
        {
            HttpAdapter = Transport.Send,
        };
    }

    public event Action? Ticked;

    public int SignIns => Transport.Sent.Count(x => x.Contains(SignIn));

    /// <summary>Lets devices sign in, with sessions that last so long; other routes get the answer given.</summary>
    public void Accept(long life, Func<string, (int Status, string Body)>? others = null)
    {
        // Made once, here: a later sign-in gets the same token with the same end, however much
        // time has passed since.
        string token = Token(life);
        Transport.Answer = path => path == SignIn || others == null ? (200, $$"""{"token":"{{token}}"}""") : others(path);
    }

    public void NeverAnswer()
    {
        // Nobody keeps the source of this task, so it can't complete.
        Transport.Hold = new TaskCompletionSource().Task;
        m_Run.StopWaitingForAnswers();
    }

    /// <summary>
    /// A negative life gives a token that has already ended by the game's clock.
    /// </summary>
    public static string Token(long life) => FakeTransport.Token(new DateTimeOffset(Time.Utc).ToUnixTimeSeconds() + life);

    /// <summary>
    /// However long, this is one frame and one tick. Listeners of Ticked run after the server's own
    /// tick.
    /// </summary>
    public void Pass(float seconds)
    {
        m_Run.Frames(1, seconds);
        Server.Tick();
        Ticked?.Invoke();
    }

    public void Dispose()
    {
        Server.Dispose();
        m_Run.Dispose();
    }
}
