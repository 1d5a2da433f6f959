/*
 * Lets a tester add stars, open the league's progress through the UI frame or start a sync.
 */
using Tumbrix.UI;

namespace Tumbrix.Progression;

public sealed class ChampionsLeagueCheats(ChampionsLeagueManager league, StarsManager stars, UIFrame frame)
{
    public int StarsToAdd { get; set; } = 100;

    public void AddStars() => stars.AddStars(StarsToAdd, EGameLocation.cheating);

    public void AddStars_1k() => stars.AddStars(1000, EGameLocation.cheating);

    public void TriggerChampionsLeague() => frame.Run(league.TryShowProgress());

    /// <summary>
    /// The result is discarded, so the caller doesn't wait for the sync.
    /// </summary>
    public void SyncChampionsLeague() => _ = league.SyncResults();
}
