using Tumbrix.Social;

namespace Tumbrix.Progression;

/// <summary>The player's name and picture, and the profiles of others.</summary>
public sealed class ProfileInstaller : Installer
{
    public override void Install(Bindings b)
    {
        var config = b.Get<IRemoteConfig>().Get<CustomizationConfiguration>();
        b.Instance(config);
        b.Bind<AvatarSpriteService>().Interfaces().Self().Args(config.ShowUrlAvatars);
        b.Bind<PlayerProfileManager>().Interfaces().Self();
        b.Bind<OpponentLookup>();
    }
}
