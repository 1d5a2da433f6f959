using Tumbrix.Data;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>How far a new player is in his first chapters.</summary>
public sealed class PreludeSeasonData : BaseData
{
    public bool Presented,
        Started;

    /// <summary>Every chapter is done, or there were none for this player.</summary>
    public bool Finished;

    public PreludeSeasonSerializableChapter CurrentChapter = new();
    public int MissionsClaimed,
        MissionsSkipped;

    public override void InitFromDefaults()
    {
        CurrentChapter = new();
        Presented = Started = Finished = false;
        MissionsClaimed = MissionsSkipped = 0;
    }

    public override void MergeWith(BaseData other)
    {
        if (other is not PreludeSeasonData o)
            return;
        if (CurrentChapter.ChapterIndex < o.CurrentChapter.ChapterIndex)
            CurrentChapter = o.CurrentChapter;
        else if (CurrentChapter.ChapterIndex == o.CurrentChapter.ChapterIndex)
            SerializableMission.MergeAll(CurrentChapter.Missions, o.CurrentChapter.Missions);
        Presented |= o.Presented;
        Started |= o.Started;
        Finished |= o.Finished;
        MissionsClaimed = Math.Max(MissionsClaimed, o.MissionsClaimed);
        MissionsSkipped = Math.Max(MissionsSkipped, o.MissionsSkipped);
    }
}

public sealed class PreludeSeasonSerializableChapter
{
    public int ChapterIndex;
    public List<SerializableMission> Missions = [];
}
