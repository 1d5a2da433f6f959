using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The league's page of a player who is invited, on its third tab.</summary>
[PlayerShowcase("god-tier", "day-60")]
public sealed class GodTierShowcase : Component
{
    private ChampionsLeagueScreen m_Page = null!;

    [Inject]
    private IGodTierManager m_GodTier = null!;

    protected override void Build(Builder b) => b.Fill().Use(out m_Page);

    protected override void OnStart() => Run(Open());

    private IEnumerator<Wait> Open()
    {
        yield return Wait.Until(() => m_GodTier.IsEventEnabled);
        m_Page.FocusOnOpening = ChampionsLeagueScreen.TabState.GodTier;
        m_Page.SetActive(true);
    }
}
