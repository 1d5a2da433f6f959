using System.Globalization;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.Social;

namespace Tumbrix.Battle;

/// <summary>Tells the rest of the game that a level begins and how it ended, whether it is fought in the arena or dug in the sand.</summary>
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
        if (gamePlayData.EndGameReason == EndGameReason.Success)
            offers.OnLevelWin(progression.Level);
        else if (gamePlayData.EndGameReason == EndGameReason.Fail)
            offers.OnLevelLose(progression.Level);
        // Slow machines shoot less; each hit then counts for more.
        gamePlayData.KillCount = (int)(1 / GeneralSettings.ShootMultiplier * GeneralSettings.ShootMultiplierScoreMultiplier * gamePlayData.KillCount);
    }
}
