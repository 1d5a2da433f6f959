using Tumbrix.Battle;

namespace Tumbrix.UI;

/// <summary>Shows one of three things, by how hard a level is. Any of them may be missing.</summary>
public sealed class DifficultyIndicatorSelector : Component
{
    public Node? NormalDifficultyObject,
        HardDifficultyObject,
        SuperHardDifficultyObject;

    /// <summary>Tells about the level that was just played instead of the coming one.</summary>
    public bool GetDifficultyFromPreviousWinStreak;

    [Inject]
    private FlowDifficulty m_FlowDifficulty = null!;

    public void ShowSpecificDifficulty(DifficultyLabel label)
    {
        Set(NormalDifficultyObject, label == DifficultyLabel.Normal);
        Set(HardDifficultyObject, label == DifficultyLabel.Hard);
        Set(SuperHardDifficultyObject, label == DifficultyLabel.SuperHard);
    }

    public void RefreshByFlowDifficulty()
    {
        var label = m_FlowDifficulty.GetDifficultyLabel(GetDifficultyFromPreviousWinStreak);
        ShowSpecificDifficulty(label == DifficultyLabel.None ? DifficultyLabel.Normal : label);
    }

    private static void Set(Node? part, bool isActive)
    {
        if (part is not null)
            part.Active = isActive;
    }
}
