namespace Tumbrix.Progression;

/// <summary>The player's name and picture, and the profiles of others.</summary>
public sealed class ProfileInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<AvatarSpriteService>().Interfaces();
    }
}
