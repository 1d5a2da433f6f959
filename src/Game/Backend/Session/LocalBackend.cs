using System.Net;
using System.Net.Sockets;
using BackendHttp;
using Tumbrix.Server;

namespace Tumbrix.Backend;

/// <summary>
/// Runs the backend on this machine, when the game is made to use one here. It starts in the background, so that nothing
/// waits for it but the first sign-in; end it last. A second copy of the game uses the server of the first, unless it has a data folder of its own.
/// </summary>
public sealed class LocalBackend : IDisposable
{
    private readonly BackendEnvironmentDefinition m_Environment;
    private readonly Task<LocalServer?> m_Start;

    public LocalBackend(BackendSettings settings)
    {
        m_Environment = settings.Environments.Find(x => x.Type == BackendEnvironmentType.Prod) ?? new();
        var server = new ServerSettings
        {
            Port = Files.IsUsualFolder ? m_Environment.Port : 0,
            ServerKey = m_Environment.ServerKey,
            DataFolder = Files.PathOf("server"),
            IsRepeatable = Time.IsFixed,
            Clock = () => Time.Utc,
            Log = x => Log.Info("[Server] " + x),
        };
        m_Start = IsHere(m_Environment) ? Task.Run(() => Start(WithOwnOptions(server))) : Task.FromResult<LocalServer?>(null);
        // Else the first sign-in would come a frame sooner or later, as the threads happen to run, and all that follows with it.
        if (Time.IsFixed)
            m_Start.Wait();
    }

    /// <summary>Ends when the server listens, or cannot.</summary>
    public Task<LocalServer?> Ready => m_Start;

    /// <summary>The address that tells the time; complete once <see cref="Ready"/>.</summary>
    public Uri TimeAddress => new($"{m_Environment.Scheme}://{m_Environment.Host}:{PortOf(m_Environment)}{Routes.ServerTime.Path}");

    public int PortOf(BackendEnvironmentDefinition environment) =>
        IsHere(environment) && m_Start is { IsCompletedSuccessfully: true, Result: { } own } ? own.Port : environment.Port;

    public void Dispose() =>
        Task.Run(async () =>
            {
                if (await m_Start is { } own)
                    await own.DisposeAsync();
            })
            .Wait();

    /// <summary>In a development build, server.json in the data folder holds options of the server by name: { "schedule": "demo" }.</summary>
    private static ServerSettings WithOwnOptions(ServerSettings settings)
    {
        if (!Device.IsDevelopment || Files.Read("server.json") is not { } text)
            return settings;
        try
        {
            return Options.Read(
                [.. (Json.Plain.Read<Dictionary<string, string>>(text) ?? []).SelectMany(o => new[] { "--" + o.Key, o.Value })],
                settings
            );
        }
        catch (Exception e) when (e is ArgumentException or Newtonsoft.Json.JsonException)
        {
            Log.Error($"server.json: {e.Message}");
            return settings;
        }
    }

    private static async Task<LocalServer?> Start(ServerSettings settings)
    {
        try
        {
            return await LocalServer.Start(settings);
        }
        // A port that is taken, or that the system keeps for itself.
        catch (Exception e) when (e is IOException or SocketException && settings.Port != 0)
        {
            if (await Answers(settings))
                return null;
            return await Start(settings with { Port = 0 });
        }
        catch (Exception e)
        {
            Log.Error($"The local server can't start, so progress stays on this device: {e.Message}");
            return null;
        }
    }

    private static async Task<bool> Answers(ServerSettings settings)
    {
        try
        {
            using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { Timeout = TimeSpan.FromSeconds(2) };
            byte[] answer = await http.GetByteArrayAsync($"http://{settings.Address}:{settings.Port}{Routes.ServerTime.Path}");
            return WireJson.Read<ServerTime>(answer).EpochSeconds > 0;
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or System.Text.Json.JsonException)
        {
            return false;
        }
    }

    private static bool IsHere(BackendEnvironmentDefinition environment) =>
        IPAddress.TryParse(environment.Host, out var address) && IPAddress.IsLoopback(address);
}
