using Tumbrix.Progression;

namespace Tumbrix.Meta;

public enum BuildingConstructionState
{
    Locked = 0,
    Building = 1,
    Built = 2,
}

/// <summary>One building of the city, as it is kept.</summary>
public sealed class BuildingData
{
    public EBuildingId Id;

    /// <summary>What it produces, and its next level.</summary>
    public JobData JobData = new(),
        UpgradeJobData = new();

    public int Level = 1,
        VisualLevel = 1,
        Xp;
    public BuildingConstructionState ConstructionState = BuildingConstructionState.Built;

    /// <summary>0 to 1, of the bricks that it takes.</summary>
    public float BuiltPercentage;

    public void Merge(BuildingData other)
    {
        JobData.Merge(other.JobData);
        UpgradeJobData.Merge(other.UpgradeJobData);
        Level = Math.Max(Level, other.Level);
        VisualLevel = Math.Max(VisualLevel, other.VisualLevel);
        Xp = Math.Max(Xp, other.Xp);
        if (other.ConstructionState > ConstructionState)
            ConstructionState = other.ConstructionState;
        BuiltPercentage = MathF.Max(BuiltPercentage, other.BuiltPercentage);
    }
}

public enum JobState
{
    Idle = 0,
    Running = 1,
    Completed = 2,
}

public sealed class JobData
{
    /// <summary>Server time; each push forward moves it back.</summary>
    public DateTime StartTime;

    public JobState State;

    public void Merge(JobData other)
    {
        // Idle since the very same start: it was claimed on one of the two.
        if (StartTime == other.StartTime && (State == JobState.Idle || other.State == JobState.Idle))
            State = JobState.Idle;
        else if (State == JobState.Idle || State == JobState.Running && other.State == JobState.Completed)
            (State, StartTime) = (other.State, other.StartTime);
        else if (State == JobState.Running && other.StartTime > StartTime)
            StartTime = other.StartTime;
    }
}
