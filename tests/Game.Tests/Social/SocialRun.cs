/*
 * Starts the services on a Headless run and signs them in through a transport that answers from a
 * dictionary and records what is sent. Tests fill Answers, let time go by with Pass and read the
 * requests back with Sent. The transport gets its Answer before StartServer is called.
 */
using System.Text;
using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Shell;

namespace Tumbrix.Tests;

/// <summary>All the game's services, signed in at a server whose answers the test gives.</summary>
internal sealed class SocialRun : IDisposable
{
    public readonly Headless Run;
    public readonly List<string> Errors = [];

    /// <summary>By path. A route without an answer refuses.</summary>
    public readonly Dictionary<string, object> Answers = [];

    private readonly FakeTransport m_Transport = new();
    private readonly Instantiator m_Services;

    public SocialRun(string? data = null)
    {
        Run = Headless.Start(seed: 1, data: data);
        // Log.Handler is static, so the newest run takes the log over from the one before.
        Log.Handler = line =>
        {
            if (line.Kind >= LogKind.Error)
                Errors.Add(line.Text);
        };
        // Answers is read when a request comes in, so a test can change or clear it in the middle
        // of a run.
        m_Transport.Answer = path =>
            path == BackendRun.SignIn ? (200, $$"""{"token":"{{BackendRun.Token(9_000_000)}}"}""")
            : Answers.TryGetValue(path, out var answer) ? (200, Encoding.UTF8.GetString(WireJson.Write(answer)))
            : (500, """{"code":13}""");
        var server = new BackendServer(
            new()
            {
                Environments =
                {
                    new() { Type = BackendEnvironmentType.Prod, Port = 7350 },
                },
            }
        )
        {
            HttpAdapter = m_Transport.Send,
        };
        server.StartServer("");
        m_Services = Run.Use(new Trial(b => b.Instance(server).Replaces()));
    }

    public T Get<T>()
        where T : class => m_Services.Resolve<T>();

    /// <summary>The requests that went to this path, oldest first.</summary>
    public List<T> Sent<T>(string path) =>
        [.. m_Transport.Sent.Where(x => x.Split(' ')[1] == path).Select(x => WireJson.Read<T>(Encoding.UTF8.GetBytes(x[x.IndexOf('{')..])))];

    /// <summary>
    /// Ten frames to a second: 0.5 makes 5 frames, and a remainder below 0.1 is cut off.
    /// </summary>
    public void Pass(float seconds) => Run.Frames((int)(seconds * 10), 0.1f);

    public void Dispose() => Run.Dispose();
}
