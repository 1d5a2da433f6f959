namespace Tumbrix.Battle;

/// <summary>A guest from another world is always more than hard.</summary>
public sealed class VolkronsDifficultyIndicator : RivalWall
{
    public override void RefreshByGameMode(GameMode gameMode)
    {
        LabelDifficultySelector.ShowSpecificDifficulty(DifficultyLabel.SuperHard);
        BackgroundDifficultySelector.ShowSpecificDifficulty(DifficultyLabel.SuperHard);
    }
}
