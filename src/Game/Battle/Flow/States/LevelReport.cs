using System.Globalization;
using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Battle;

/// <summary>Tells the rest of the game that a level begins and that it is over, whether it is fought in the arena or dug in the sand.</summary>
public sealed class LevelReport(
    GamePlayData gamePlayData,
    ProgressionManager progression,
    ITruePvp pvp,
    LobbarGravlo ads,
    IDezEvoOffersFacade offers,
    IGameplayTracking tracking,
    IPlayerStanding standing,
    IBannerNoAds noAds
)
{
    public void Begin(int levelIndex, GameMode mode, List<string> names)
    {
        pvp.OnGameplayStart();
        offers.OnLevelStart(levelIndex);
        tracking.OnGameStart(levelIndex.ToString(CultureInfo.InvariantCulture), mode, names, standing.LeagueId, progression.WinStreak);
        ads.ShowBanner(noAds.Show);
    }

    public void End()
    {
        ads.HideBanner();
        noAds.Hide();
        // A storm has taken bricks and broken shields since the battle was decided.
        pvp.OnGameplayEnd(gamePlayData.EndGameReason);
    }
}
