namespace Tumbrix.Backend;

public sealed class BackendServerManager(BackendServer server, LocalBackend local, IAnalytics analytics) : IServerManager
{
    private Action? m_StartedCallback;

    public string UserId => server.UserId;
    public string DeviceId => server.DeviceId;
    public BackendEnvironmentType? Env => server.GetCurrentEnvironment(null)?.Type;

    public async void StartServer(Action onServerStarted)
    {
        m_StartedCallback = onServerStarted;
        server.StopServer();
        await Async.Outside(local.Ready);
        server.SubscribeOnInitFinishedEvent(OnServerStarted);
        server.StartServer(analytics.UserId);
    }

    private void OnServerStarted()
    {
        server.UnSubscribeOnInitFinishedEvent(OnServerStarted);
        m_StartedCallback?.Invoke();
    }
}
