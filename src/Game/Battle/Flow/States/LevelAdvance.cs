/*
 * Closes the books on a level through two entrances, one for the arena and one for a dig, which
 * meet in Advance. Only the arena pays bonus chests and can demand a win before the player moves
 * on. The end reason is read from the shared GamePlayData, so it must be set before either is
 * called.
 */
using Tumbrix.Progression;
using Tumbrix.Social;

namespace Tumbrix.Battle;

/// <summary>Books the end of a level: the player goes on to his next one, unless this was an attack on a chosen rival, or had to be won and was not.</summary>
public sealed class LevelAdvance(
    GamePlayData gamePlayData,
    GameplayRewardsManager rewards,
    BonusLevelManager bonusLevels,
    LevelProgressionProvider levels,
    ProgressionManager progression,
    FlowDifficulty difficulty,
    ITruePvp pvp
)
{
    public void AfterArena(Level level)
    {
        if (level.IsBonusLevel)
        {
            bonusLevels.ResetBonusLevelFlag();
            if (gamePlayData.EndGameReason == EndGameReason.Success)
                PayChests(level);
        }
        Advance(level.IsBonusLevel, mustBeWon: levels.GetSequenceMode() == ProgressionSequenceMode.LinearNoSkip);
    }

    public void AfterDig(bool isBonusLevel) => Advance(isBonusLevel, mustBeWon: false);

    private void PayChests(Level level)
    {
        foreach (var chest in level.Root.AllBelow(new List<BonusLevelChest>(), inactive: true))
        {
            rewards.AddCoins(chest.Coin, notifyCoinsChange: true);
            // A chest counts twice: one of 50 coins adds 50 coins and also 50 kills.
            gamePlayData.KillCount += chest.Coin;
        }
    }

    private void Advance(bool isBonusLevel, bool mustBeWon)
    {
        var reason = gamePlayData.EndGameReason;
        // Read before IncreaseLevel can change it, so that the difficulty is told the level just
        // played.
        int level = progression.Level;
        rewards.OnLevelEnd(isBonusLevel);
        bool isAttack = pvp.IsFeatureEnabled && pvp.CurrentAttackType != TruePvpAttackType.None;
        if (!isAttack || pvp.CurrentAttackType == TruePvpAttackType.RandomBattle)
        {
            // The last argument is false only if the level had to be won and was not.
            progression.IncreaseLevel(isBonusLevel, levels.IsExoticLevel, !mustBeWon || reason == EndGameReason.Success);
            if (reason != EndGameReason.GoHome)
                difficulty.OnLevelEnded(level, reason == EndGameReason.Success, isBonusLevel);
        }
        if (isAttack)
            pvp.OnGameplayEnd(reason);
    }
}
