using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Battle;

/// <summary>
/// Books how a level ends in the moment in which that is decided, and once: a storm, a defeat's slow motion and a result's screen only show it,
/// and the game may be closed in any of them. The player goes on to his next level, unless this was an attack on a chosen rival, or had to be won and was not.
/// </summary>
public sealed class LevelSettlement(
    GamePlayData gamePlayData,
    GameEventsDispatcher events,
    RoundManager rounds,
    LevelWinnings winnings,
    BonusLevelManager bonusLevels,
    LevelProgressionProvider levels,
    ProgressionManager progression,
    FlowDifficulty difficulty,
    IWinStreak winStreak,
    ITruePvp pvp,
    IDezEvoOffersFacade offers
)
{
    private bool m_IsSettled;

    private GameplayLevelConfig Level => rounds.CurrentRound!.LevelConfig;

    /// <param name="arena">None for a level that is dug.</param>
    public void Settle(EndGameReason reason, Level? arena = null)
    {
        if (m_IsSettled)
            return;
        m_IsSettled = true;
        gamePlayData.EndGameReason = reason;
        TellOffers(reason);
        // Slow machines shoot less; each hit then counts for more.
        gamePlayData.KillCount = (int)(1 / GeneralSettings.ShootMultiplier * GeneralSettings.ShootMultiplierScoreMultiplier * gamePlayData.KillCount);
        if (arena is { IsBonusLevel: true })
        {
            bonusLevels.ResetBonusLevelFlag();
            if (reason == EndGameReason.Success)
                gamePlayData.KillCount += winnings.TakeChests(arena);
        }
        Advance(reason, mustBeWon: arena is not null && levels.GetSequenceMode() == ProgressionSequenceMode.LinearNoSkip);
        if (reason == EndGameReason.Success)
            winStreak.HandleGameWin(Level.SupportWinStreak);
        events.TriggerLevelSettled(reason);
        winnings.Settle(gamePlayData, Level.IsBonusLevel);
    }

    private void TellOffers(EndGameReason reason)
    {
        if (reason == EndGameReason.Success)
            offers.OnLevelWin(progression.Level);
        else if (reason == EndGameReason.Fail)
            offers.OnLevelLose(progression.Level);
    }

    private void Advance(EndGameReason reason, bool mustBeWon)
    {
        int level = progression.Level;
        difficulty.KeepLabel();
        bool isAttack = pvp.IsFeatureEnabled && pvp.CurrentAttackType != TruePvpAttackType.None;
        if (!isAttack || pvp.CurrentAttackType == TruePvpAttackType.RandomBattle)
        {
            // Who must play a special level again has not passed it: counted, it would take him back an ordinary level each time.
            bool isPassed = !mustBeWon || reason == EndGameReason.Success;
            progression.IncreaseLevel(Level.IsBonusLevel, isPassed && levels.IsExoticLevel, isPassed);
            if (reason != EndGameReason.GoHome)
                difficulty.OnLevelEnded(level, reason == EndGameReason.Success, Level.IsBonusLevel);
        }
        if (isAttack)
            pvp.OnGameplayEnd(reason);
    }
}
