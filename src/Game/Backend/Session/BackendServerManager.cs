/*
 * Starts the backend session and tells the caller when its first initialisation is over.
 * StartServer keeps the callback, stops the server, subscribes and starts it; OnServerStarted then
 * unsubscribes and passes the event on.
 */
namespace Tumbrix.Backend;

public sealed class BackendServerManager(BackendServer server, IAnalytics analytics) : IServerManager
{
    private const string DevEnvironmentKey = "BackendDevEnvironment";

    private Action? m_StartedCallback;

    public string UserId => server.UserId;
    public string DeviceId => server.DeviceId;
    public BackendEnvironmentType? Env => server.Env;

    /// <summary>A developer's choice, which counts from the next start.</summary>
    public static bool UsesDevEnvironment
    {
        get => Device.IsDevelopment && Prefs.Int(DevEnvironmentKey) == 1;
        set => Prefs.Set(DevEnvironmentKey, value ? 1 : 0);
    }

    public void StartServer(Action onServerStarted)
    {
        m_StartedCallback = onServerStarted;
        server.StopServer();
        // Subscribed before the start, so that an event raised while StartServer is still running
        // isn't missed.
        server.SubscribeOnInitFinishedEvent(OnServerStarted);
        server.StartServer(analytics.UserId, UsesDevEnvironment ? BackendEnvironmentType.Dev : null);
    }

    private void OnServerStarted()
    {
        // Leaving first limits the callback to one call per start.
        server.UnSubscribeOnInitFinishedEvent(OnServerStarted);
        m_StartedCallback?.Invoke();
    }
}
