/*
 * Runs a real server for one test and talks to it over HTTP. Start builds the settings and calls
 * Open, which starts the server and makes the client; Device then signs in a TestPlayer that
 * shares this client. Close stops the server but leaves folder and settings, so Open can start it
 * again on the same data. DisposeAsync closes and also deletes the folder.
 */
using System.Net.Http.Headers;
using System.Text;
using BackendHttp;

namespace Tumbrix.Server.Tests;

/// <summary>A server of its own on a free port, with an empty folder and a clock that the test moves.</summary>
internal sealed class TestServer : IAsyncDisposable
{
    public readonly string Folder = Directory.CreateTempSubdirectory("tumbrix").FullName;
    /// <summary>
    /// Written under a lock on itself, as StringBuilder is not thread-safe. Take the same lock to
    /// read it while the server runs.
    /// </summary>
    public readonly StringBuilder Log = new();

    /// <summary>Friday, 1 May 2026, 22:00.</summary>
    public DateTime Now = new(2026, 5, 1, 22, 0, 0, DateTimeKind.Utc);

    private LocalServer m_Server = null!;

    public HttpClient Http { get; private set; } = null!;

    public ServerSettings Settings { get; private set; } = null!;

    /// <summary>
    /// The object is made before its settings, because Clock and Log reach into it. Clock reads Now
    /// at each call, so setting the field moves the time of a running server. A change that returns
    /// null leaves the settings as they are.
    /// </summary>
    public static async Task<TestServer> Start(Func<ServerSettings, ServerSettings>? change = null)
    {
        var test = new TestServer();
        var settings = new ServerSettings
        {
            Port = 0,
            DataFolder = test.Folder,
            Clock = () => test.Now,
            DebugRoutes = true,
            Log = x =>
            {
                lock (test.Log)
                    test.Log.AppendLine(x);
            },
        };
        test.Settings = change?.Invoke(settings) ?? settings;
        await test.Open();
        return test;
    }

    /// <summary>
    /// Makes a new client, so after Close and Open a TestPlayer from before still holds the
    /// disposed one; call Device again.
    /// </summary>
    public async Task Open()
    {
        m_Server = await LocalServer.Start(Settings);
        var handler = new SocketsHttpHandler();
        // Unless the settings open the server, connections are streams taken straight from it
        // rather than sockets to the port.
        if (!Settings.IsOpen)
            handler.ConnectCallback = (_, _) => ValueTask.FromResult(Connect());
        Http = new(handler) { BaseAddress = new($"http://127.0.0.1:{m_Server.Port}") };
    }

    public Stream Connect() => m_Server.Connect();

    public ValueTask Close()
    {
        Http.Dispose();
        return m_Server.DisposeAsync();
    }

    /// <summary>Signs a device in and gives its account.</summary>
    public async Task<TestPlayer> Device(string id)
    {
        var player = new TestPlayer(Http);
        await player.SignIn(Routes.AuthenticateDevice, new() { Account = new() { Id = id } });
        return player;
    }

    /// <summary>
    /// The server has to stop first, as it may still use files in the folder.
    /// </summary>
    public async ValueTask DisposeAsync()
    {
        await Close();
        Directory.Delete(Folder, recursive: true);
    }
}

/// <summary>Calls the server as one copy of the game does, through the shared table.</summary>
internal sealed class TestPlayer(HttpClient http)
{
    /// <summary>
    /// Both are filled by SignIn. Id is the user id that the server gave, not the id of the device.
    /// </summary>
    public string Token = "",
        Id = "";

    public async Task SignIn<TRequest>(Route<TRequest, Session> route, TRequest request)
        where TRequest : class, new()
    {
        var session = await Ask(route, request);
        Token = session.Token!;
        Id = session.UserId!;
    }

    /// <summary>
    /// A missing request is sent as an empty record. A failure names the route, the status and the
    /// body, so the server's reason shows in the test's output.
    /// </summary>
    public async Task<TResponse> Ask<TRequest, TResponse>(Route<TRequest, TResponse> route, TRequest? request = null)
        where TRequest : class, new()
        where TResponse : class, new()
    {
        var (status, body) = await Send(route, request ?? new());
        Assert.True(status == 200, $"{route.Name}: {status} {Encoding.UTF8.GetString(body)}");
        return WireJson.Read<TResponse>(body);
    }

    /// <summary>The status and code with which the server refuses.</summary>
    public async Task<(int Status, int Code)> Refused<TRequest, TResponse>(Route<TRequest, TResponse> route, TRequest? request = null)
        where TRequest : class, new()
        where TResponse : class, new()
    {
        // The status is not asserted here, so callers must compare both halves of the pair.
        var (status, body) = await Send(route, request ?? new());
        return (status, WireJson.Read<ErrorAnswer>(body).Code);
    }

    private async Task<(int, byte[])> Send<TRequest, TResponse>(Route<TRequest, TResponse> route, TRequest request)
        where TRequest : class, new()
        where TResponse : class, new()
    {
        using var message = new HttpRequestMessage(route.Method, route.Address(request));
        // The route decides how the call is signed. Routes that don't take the server key need the
        // token, so SignIn must come before them.
        message.Headers.Authorization =
            route.Credentials == Credentials.ServerKey
                ? new AuthenticationHeaderValue("Basic", Convert.ToBase64String("tumbrix-local:"u8))
                : new AuthenticationHeaderValue("Bearer", Token);
        // A route without a body sends no content at all; its request travels in the address
        // alone.
        if (route.HasBody)
            message.Content = new ByteArrayContent(route.Body(request));
        using var answer = await http.SendAsync(message);
        return ((int)answer.StatusCode, await answer.Content.ReadAsByteArrayAsync());
    }
}
