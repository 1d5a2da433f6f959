namespace Tumbrix.Backend;

/// <summary>The backend as the start of the game sees it.</summary>
public interface IServerManager
{
    string UserId { get; }
    string DeviceId { get; }
    BackendEnvironmentType? Env { get; }

    /// <summary>Calls back when the first attempt to sign in is over, well or not.</summary>
    void StartServer(Action onServerStarted);
}
