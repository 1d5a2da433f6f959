/*
 * Binds the league's loaded definitions, its manager and its debug page, so that other classes can
 * have them injected.
 */
using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>The league: its ranking and its promotions.</summary>
public sealed class ChampionsLeagueInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Instance(Content.Get<ChampionsLeagueDefinitions>("league/definitions")!).Interfaces().Self();
        b.Bind<ChampionsLeagueManager>().Interfaces().Self();
        b.BindDebugPage<ChampionsLeagueCheats>();
    }
}
