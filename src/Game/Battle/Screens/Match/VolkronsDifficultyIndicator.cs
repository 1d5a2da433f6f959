namespace Tumbrix.Battle;

/// <summary>A guest from another world always has the darkest wall. His levels are no harder than others, so nothing says that they are.</summary>
public sealed class VolkronsDifficultyIndicator : RivalWall
{
    public override void RefreshByGameMode(GameMode gameMode)
    {
        LabelDifficultySelector.ShowSpecificDifficulty(DifficultyLabel.Normal);
        BackgroundDifficultySelector.ShowSpecificDifficulty(DifficultyLabel.SuperHard);
    }
}
