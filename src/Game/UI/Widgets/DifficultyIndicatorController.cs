/*
 * Sets two selectors, one for the word and one for the background. A direct attack, revenge or
 * counter-attack decides the look first, then the game mode, and only what is left falls to the
 * selectors' own flow difficulty.
 */
using Tumbrix.Battle;

namespace Tumbrix.UI;

/// <summary>The word and the background that tell how hard a level is. Special levels and attacks on players have looks of their own.</summary>
public class DifficultyIndicatorController : Component
{
    /// <summary>
    /// Both must be assigned before the first refresh, as neither is checked for null.
    /// </summary>
    public DifficultyIndicatorSelector LabelDifficultySelector = null!,
        BackgroundDifficultySelector = null!;

    public virtual void RefreshByGameMode(GameMode gameMode)
    {
        switch (gameMode)
        {
            case GameMode.Bonus:
                Show(DifficultyLabel.Normal, DifficultyLabel.Normal);
                break;
            // The word stays normal and only the background turns hard.
            case GameMode.Boss or GameMode.CastleRaid:
                Show(DifficultyLabel.Normal, DifficultyLabel.Hard);
                break;
            default:
                LabelDifficultySelector.RefreshByFlowDifficulty();
                BackgroundDifficultySelector.RefreshByFlowDifficulty();
                break;
        }
    }

    public void RefreshByAttackType(TruePvpAttackType attackType, GameMode gameMode)
    {
        // The attack type outranks the mode: a revenge in Boss mode gets a normal background, not
        // the hard one.
        if (attackType is TruePvpAttackType.DirectAttack or TruePvpAttackType.Revenge or TruePvpAttackType.CounterAttack)
            Show(DifficultyLabel.Normal, DifficultyLabel.Normal);
        else
            RefreshByGameMode(gameMode);
    }

    private void Show(DifficultyLabel label, DifficultyLabel background)
    {
        LabelDifficultySelector.ShowSpecificDifficulty(label);
        BackgroundDifficultySelector.ShowSpecificDifficulty(background);
    }
}
