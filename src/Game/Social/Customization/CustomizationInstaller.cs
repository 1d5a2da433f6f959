/*
 * Registers the avatar configuration, the manager that works on it, the provider that unlocks
 * avatars as rewards, and the debug page.
 */
using Tumbrix.Core;

namespace Tumbrix.Social;

/// <summary>What the player chooses for his profile.</summary>
public sealed class CustomizationInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Instance(Content.Get<ProfileAvatarConfigContainer>("profile/avatars")!);
        b.Bind<CustomizationManager>().Interfaces().Self();
        b.Bind<ProfileAvatarRewardProvider>().Interfaces();
        b.BindDebugPage<CustomizationCheats>();
    }
}
