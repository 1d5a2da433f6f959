/*
 * Shows the league income lines alone on a panel, with a fixed player standing in place of the
 * real one. Initialize waits for OnStart, when Build has already made the popup.
 */
using Tumbrix.Progression;
using Tumbrix.Shell;

namespace Tumbrix.Shop;

[Showcase("league-income", Services = typeof(Services))]
internal sealed class StealStatsShowcase : Component
{
    private StealStatsPopup m_Stats = null!;

    protected override void Build(Builder b) => b.Canvas(c => c.Panel("page").Use(out m_Stats));

    protected override void OnStart() => m_Stats.Initialize();

    private sealed class Services() : Trial(b => b.Instance<IPlayerStanding>(new FourthLeague()).Replaces());

    private sealed class FourthLeague : IPlayerStanding
    {
        /// <summary>
        /// Counted from 0, so 3 is the fourth league, and there is a lower one to compare with.
        /// </summary>
        public int LeagueId => 3;
        public int LeaguesCount => 10;
        public int BaseProgressIndex => 0;
    }
}
