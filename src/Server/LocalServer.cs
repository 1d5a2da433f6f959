/*
 * Runs the HTTP host and leads each request through it. Start opens the database, builds the host
 * around it and begins to listen. Answer receives every request, lets Handle do the work and turns
 * whatever that throws into an error answer. Handle checks where the request comes from, finds the
 * endpoint, reads and limits the body, and runs the endpoint's function in a database transaction.
 * DisposeAsync stops the host before it closes the database, because running requests still use
 * it.
 */
using System.Diagnostics;
using System.Net;
using System.Text;
using System.Text.Json;
using BackendHttp;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Tumbrix.Server;

/// <summary>The backend on the player's own machine: a thin shell of HTTP around the functions of <see cref="Api"/>.</summary>
public sealed class LocalServer : IAsyncDisposable
{
    /// <summary>
    /// The body may have 4 × 1,048,576 = 4,194,304 bytes. The header length refuses nothing: it
    /// only cuts what Printable puts into the log.
    /// </summary>
    private const int LargestBody = 4 << 20,
        LongestHeader = 64;

    private readonly ServerSettings m_Settings;
    private readonly Database m_Database;
    private readonly Accounts m_Accounts;
    private readonly Api m_Api;
    private readonly WebApplication m_Host;
    /// <summary>
    /// The whole header that a Game endpoint expects, built once: Basic credentials with the key as
    /// user name and nothing after the colon.
    /// </summary>
    private readonly string m_Basic;
    private readonly InnerDoor m_InnerDoor = new();

    private LocalServer(ServerSettings settings, Database database)
    {
        m_Settings = settings;
        m_Database = database;
        m_Accounts = new(database, settings.IsRepeatable);
        m_Api = new(database, m_Accounts, settings);
        m_Basic = "Basic " + Convert.ToBase64String(Encoding.UTF8.GetBytes(settings.ServerKey + ":"));

        // The empty builder reads no file and no environment variable, and logs nothing: its request log would print queries.
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder
            .WebHost.UseKestrelCore()
            .ConfigureKestrel(x =>
            {
                x.AddServerHeader = false;
                // Kestrel's own limit would break off the reading with an exception; without it,
                // Body can read to the end and apply LargestBody itself.
                x.Limits.MaxRequestBodySize = null;
                // Silent ones would use up what the process may open, and end the server.
                x.Limits.MaxConcurrentConnections = 500;
                x.Listen(IPAddress.Parse(settings.Address), settings.Port);
            });
        // Kestrel then binds through the inner door in place of a socket. The door ignores the
        // address and port given to Listen, so no port is taken.
        if (!settings.IsOpen)
            builder.Services.AddSingleton<IConnectionListenerFactory>(m_InnerDoor);
        builder.Services.AddSingleton<IHostLifetime, NoLifetime>();
        builder.Services.Configure<HostOptions>(x => x.ShutdownTimeout = TimeSpan.FromSeconds(5));
        m_Host = builder.Build();
        // This overload only registers the handler; the host does not run until Start calls
        // StartAsync.
        m_Host.Run(Answer);
    }

    /// <summary>
    /// The port really bound, which differs from the setting when that is 0. It is filled in after
    /// the host has started.
    /// </summary>
    public int Port { get; private set; }

    /// <exception cref="IOException">The port is taken.</exception>
    public static async Task<LocalServer> Start(ServerSettings settings)
    {
        var database = Database.Open(settings.DataFolder, settings.Log);
        var server = new LocalServer(settings, database);
        try
        {
            await server.m_Host.StartAsync();
        }
        catch
        {
            // When starting fails, nobody else holds the server, so the database would stay open
            // without this.
            await server.DisposeAsync();
            throw;
        }
        server.Port = new Uri(server.m_Host.Urls.First()).Port;
        if (!IPAddress.IsLoopback(IPAddress.Parse(settings.Address)))
            settings.Log("The server can be reached from outside, and nothing is encrypted.");
        return server;
    }

    /// <summary>The only way to a server that is not open to everybody.</summary>
    public Stream Connect() => m_InnerDoor.Enter();

    /// <summary>Running requests get 5 seconds to end.</summary>
    public async ValueTask DisposeAsync()
    {
        await m_Host.StopAsync();
        await m_Host.DisposeAsync();
        m_Database.Dispose();
    }

    private async Task Answer(HttpContext http)
    {
        long start = Stopwatch.GetTimestamp();
        int status = 200,
            code = 0;
        byte[] answer;
        try
        {
            // Turned into bytes inside the try, before anything is sent, so a failure in writing
            // the JSON can still become a clean 500 answer.
            answer = WireJson.Write(await Handle(http.Request));
        }
        catch (Exception e)
        {
            var refusal =
                e as Refusal
                ?? e switch
                {
                    JsonException or BadHttpRequestException => Refusal.Unreadable("The body cannot be read."),
                    _ => new Refusal(500, 13, "The server failed."),
                };
            // Failures that no Refusal foresaw get their type and stack in the log, but not their
            // message. Other refusals show only in the request line below.
            if (refusal.Status == 500)
                m_Settings.Log($"{e.GetType().Name} in {Printable(http.Request.Path)}\n{e.StackTrace}");
            status = refusal.Status;
            code = refusal.Code;
            answer = WireJson.Write(new ErrorAnswer { Code = code, Message = refusal.Message });
        }

        http.Response.StatusCode = status;
        http.Response.ContentType = "application/json";
        http.Response.ContentLength = answer.Length;
        m_Settings.Log(
            $"{http.Request.Method} {Printable(http.Request.Path)} {status} {code} {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0.0} ms {Header("Version")} {Header("Platform")}"
        );
        await http.Response.Body.WriteAsync(answer);

        string Header(string name) => Printable(http.Request.Headers["Grpc-metadata-" + name].ToString());
    }

    private async Task<object> Handle(HttpRequest request)
    {
        CheckOrigin(request);
        var endpoint = m_Api.Find(request.Method, request.Path.Value ?? "");
        string credentials = request.Headers.Authorization.ToString();
        if (endpoint.Caller == Caller.Game && credentials != m_Basic)
            throw Refusal.Forbidden("The server key is another one.");

        var json = await Body(request);
        Limits.Check(json);
        // Comes before the transaction, so a body that fails here never opens one.
        var work = endpoint.Prepare(json);

        // Read once, so that the session check and the endpoint's work agree on the time. A Clock
        // that gives a DateTime of unspecified kind is taken as local time.
        long now = new DateTimeOffset(m_Settings.Clock()).ToUnixTimeSeconds();
        return m_Database.InTransaction(() => work(endpoint.Caller == Caller.Account ? SignedIn(credentials, now) : null, now));
    }

    /// <summary>Reads on to the end when it is too much: who is cut off while he sends hears no answer, and tries again for ever.</summary>
    private static async Task<ReadOnlyMemory<byte>> Body(HttpRequest request)
    {
        var body = new MemoryStream();
        byte[] piece = new byte[16384];
        long length = 0;
        // Counts every byte but keeps only those within the limit. At 4,190,000 bytes, a further
        // piece of 16,384 would make 4,206,384, so it is read and dropped; the length only grows,
        // so later pieces are dropped too.
        for (int read; (read = await request.Body.ReadAsync(piece)) > 0; length += read)
        {
            if (length + read <= LargestBody)
                body.Write(piece, 0, read);
        }
        if (length > LargestBody)
            throw Refusal.TooLarge();
        // No body counts as an empty object, so the JSON parser accepts it. The buffer is usually
        // longer than its content and must be cut to the length read.
        return length == 0 ? "{}"u8.ToArray() : body.GetBuffer().AsMemory(0, (int)length);
    }

    private Account SignedIn(string credentials, long now) =>
        (credentials.StartsWith("Bearer ", StringComparison.Ordinal) ? m_Accounts.OfSession(credentials["Bearer ".Length..], now) : null)
        ?? throw Refusal.SignInAgain();

    /// <summary>A web page in the player's browser can reach this machine too, and must get nothing.</summary>
    private void CheckOrigin(HttpRequest request)
    {
        string host = request.Host.Host;
        bool isOwn =
            host == "localhost" || host == m_Settings.Address || IPAddress.TryParse(host.Trim('[', ']'), out var ip) && IPAddress.IsLoopback(ip);
        if (!isOwn || request.Headers.Origin.Count > 0)
            throw Refusal.Forbidden("Only the game may ask.");
    }

    /// <summary>
    /// Keeps the characters from '!' to '~' and drops spaces and line breaks, so a request cannot
    /// begin a log line of its own: "a b\nc" becomes "abc".
    /// </summary>
    private static string Printable(string? text) => string.Concat((text ?? "").Where(x => x is > ' ' and <= '~').Take(LongestHeader));

    /// <summary>The default one would catch the signals that belong to the game.</summary>
    private sealed class NoLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancel) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancel) => Task.CompletedTask;
    }
}
