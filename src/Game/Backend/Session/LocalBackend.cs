using BackendHttp;
using Tumbrix.Core;
using Tumbrix.Server;

namespace Tumbrix.Backend;

/// <summary>
/// Runs the backend in this process, unless the settings name one elsewhere. Each game has its own, for its data folder alone, and talks to no other.
/// It starts in the background, so that nothing waits for it but the first request; end it last.
/// </summary>
public sealed class LocalBackend : ITimeServer, IDisposable
{
    private readonly BackendEnvironmentDefinition m_TimeKeeper;
    private readonly Task<LocalServer?> m_Start;

    public LocalBackend(BackendSettings settings)
    {
        m_TimeKeeper = settings.Environments.Find(x => x.Type == BackendEnvironmentType.Prod) ?? new();
        var own = settings.Environments.Find(x => x.IsOwn);
        var server = new ServerSettings
        {
            IsOpen = false,
            DebugRoutes = Device.IsDevelopment,
            ServerKey = own?.ServerKey ?? "",
            DataFolder = Files.PathOf("server"),
            IsRepeatable = Time.IsFixed,
            Clock = () => Time.Utc,
            Log = x => Log.Info("[Server] " + x),
        };
        m_Start = own is null ? Task.FromResult<LocalServer?>(null) : Task.Run(() => Start(WithOwnOptions(server)));
        // Else the first sign-in would come a frame sooner or later, as the threads happen to run, and all that follows with it.
        if (Time.IsFixed)
            m_Start.Wait();
    }

    /// <summary>How to connect to this environment; null for the usual way.</summary>
    public Connect? WayTo(BackendEnvironmentDefinition environment) => environment.IsOwn ? ConnectToOwn : null;

    public Task<long> AskTime() =>
        Task.Run(async () =>
        {
            var address = new UriBuilder(m_TimeKeeper.Scheme, m_TimeKeeper.Host, m_TimeKeeper.Port, Routes.ServerTime.Path).Uri;
            using var http = new HttpClient(HttpTransport.HandlerFor(address, WayTo(m_TimeKeeper)));
            return WireJson.Read<ServerTime>(await http.GetByteArrayAsync(address)).EpochSeconds;
        });

    public void Dispose() =>
        Task.Run(async () =>
            {
                if (await m_Start is { } own)
                    await own.DisposeAsync();
            })
            .Wait();

    /// <summary>Without a server of its own the game is offline.</summary>
    private async Task<Stream> ConnectToOwn(CancellationToken cancel) =>
        (await m_Start.WaitAsync(cancel) ?? throw new IOException("The local server has not started.")).Connect();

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
        catch (Exception e)
        {
            Log.Error($"The local server can't start, so progress stays on this device: {e.Message}");
            return null;
        }
    }
}
