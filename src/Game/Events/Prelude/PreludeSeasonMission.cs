using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>A mission of the current chapter, and how far the player last saw it. Screens animate from there.</summary>
public sealed class PreludeSeasonMission
{
    public PreludeSeasonMission(int index, MissionBase baseMission)
    {
        Index = index;
        BaseMission = baseMission;
        UpdateMissionProgressShown();
    }

    /// <summary>Its place in the chapter.</summary>
    public int Index { get; }

    public MissionBase BaseMission { get; }
    public int PreviousProgressAmount { get; private set; }
    public float PreviousProgress { get; private set; }
    public bool PreviousIsComplete { get; private set; }

    public bool IsComplete => BaseMission.IsComplete;
    public bool IsClaimed => BaseMission.IsClaimed;
    public bool IsOptional => BaseMission.IsOptional;

    public void UpdateMissionProgressShown()
    {
        PreviousProgressAmount = BaseMission.CurrentAmount;
        PreviousProgress = BaseMission.Progress;
        PreviousIsComplete = IsComplete;
    }

    internal void ForceComplete() => BaseMission.CHEAT_ForceComplete();
}
