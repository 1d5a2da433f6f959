namespace Tumbrix.Progression;

/// <summary>The league: its ranking and its promotions.</summary>
public sealed class ChampionsLeagueInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<NullLeagueRanks>().Interfaces();
    }
}
