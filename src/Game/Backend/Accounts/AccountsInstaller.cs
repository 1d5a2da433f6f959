using Tumbrix.Core;

namespace Tumbrix.Backend;

/// <summary>Signing in, and merging two accounts.</summary>
public sealed class AccountsInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<BackendAccountManager>().Interfaces().Eager();
        b.BindDebugPage<AccountsCheats>();
    }
}
