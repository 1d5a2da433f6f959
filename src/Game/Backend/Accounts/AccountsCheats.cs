/*
 * A debug switch between backend environments; the choice is stored before the reload is
 * requested, so the restarted game can read it.
 */
namespace Tumbrix.Backend;

public sealed class AccountsCheats(GameReloadManager reload)
{
    /// <summary>That environment offers the login by e-mail.</summary>
    public bool UseDevEnvironment
    {
        get => BackendServerManager.UsesDevEnvironment;
        set
        {
            BackendServerManager.UsesDevEnvironment = value;
            reload.TrySafeReload();
        }
    }
}
