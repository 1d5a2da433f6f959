using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

[Showcase("league-income", Services = typeof(Services))]
internal sealed class StealStatsShowcase : Component
{
    private StealStatsPopup m_Stats = null!;

    protected override void Build(Builder b) => b.Canvas(c => c.Panel("page").Use(out m_Stats));

    protected override void OnStart() => m_Stats.Initialize();

    /// <summary>Those of a base, and a player who has just reached the fourth league.</summary>
    private sealed class Services : Installer, IPlayerStanding
    {
        public int LeagueId => 3;
        public int LeaguesCount => 10;
        public int BaseProgressIndex => 0;

        public override void Install(Bindings b)
        {
            new ConstructionShowcase.Services().Install(b);
            b.Instance<IPlayerStanding>(this).Replaces();
            b.Bind<NullShopProductProgression>().Interfaces();
            b.Bind<CoinsIncomeManager>();
        }
    }
}
