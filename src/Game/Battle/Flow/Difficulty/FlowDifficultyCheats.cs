/*
 * Reads and sets the stored run of wins through FlowDifficulty, so the label, multiplier and card
 * offsets follow from it by the game's own rules.
 */
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>The run of wins, and how hard it makes the next level.</summary>
public sealed class FlowDifficultyCheats(FlowDifficulty difficulty, ProgressionManager progression)
{
    public int ConsecutiveWins
    {
        get => difficulty.ConsecutiveWins;
        set => difficulty.ConsecutiveWins = Math.Max(value, 0);
    }

    public DifficultyLabel Label => difficulty.GetDifficultyLabel(isGetLastPlayedLevel: false);
    public float SpawnMultiplier => difficulty.GetMultiplier();
    public string RivalCardOffsets => difficulty.GetOpponentCardLevelOffsets().ToString();

    /// <summary>
    /// With the default config, 10 wins are step 3, less 2, so 3 wins remain; below the minimum
    /// level none do.
    /// </summary>
    public void FallBackAsAfterDefeat() => difficulty.OnLevelEnded(progression.Level, isSuccess: false, isBonusLevel: false);
}
