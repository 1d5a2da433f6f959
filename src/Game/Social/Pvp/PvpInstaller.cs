namespace Tumbrix.Social;

/// <summary>Attacks between players, revenge and shields.</summary>
public sealed class PvpInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<NullTruePvp>().Interfaces();
        b.Bind<NullPlayerShields>().Interfaces();
        b.Bind<NullEmojiMenu>().Interfaces();
        b.Bind<NullOpponentTooltip>().Interfaces();
    }
}
