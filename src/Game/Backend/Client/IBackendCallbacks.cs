namespace Tumbrix.Backend;

public interface IBackendCallbacks
{
    /// <summary>The server no longer knows the session.</summary>
    void ReAuthenticate();
}
