/*
 * Saved state of the prelude: flags, counters and the missions of the current chapter. MergeWith
 * joins two saves so that progress made in either is kept, and leaves the missions to the
 * chapter's own merge when both are in the same chapter.
 */
using Tumbrix.Core;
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

    public override void OnLoaded()
    {
        // MergeWith reads the chapter without a null check, so a save that lacks it gets an empty
        // one.
        if (CurrentChapter is not null)
            return;
        ZorvicLogger.LogError("PreludeSeasonManager::SaveMissions: m_Data.CurrentChapter is null!");
        CurrentChapter = new();
    }

    public override void MergeWith(BaseData other)
    {
        if (other is not PreludeSeasonData o)
            return;
        // The further chapter wins whole: 1 against 3 takes the other's chapter object itself, not
        // a copy. Only equal indexes merge mission by mission.
        if (CurrentChapter.ChapterIndex < o.CurrentChapter.ChapterIndex)
            CurrentChapter = o.CurrentChapter;
        else if (CurrentChapter.ChapterIndex == o.CurrentChapter.ChapterIndex)
            CurrentChapter.MergeWith(o.CurrentChapter);
        Presented |= o.Presented;
        Started |= o.Started;
        Finished |= o.Finished;
        // The larger count, not the sum, as both saves may have counted the same missions: 5 and 7
        // give 7.
        MissionsClaimed = Math.Max(MissionsClaimed, o.MissionsClaimed);
        MissionsSkipped = Math.Max(MissionsSkipped, o.MissionsSkipped);
    }
}

public sealed class PreludeSeasonSerializableChapter
{
    public int ChapterIndex;
    public List<SerializableMission> Missions = [];

    /// <summary>
    /// Replaces the record with a snapshot of the chapter in play. Later progress needs another
    /// call.
    /// </summary>
    public void Override(PreludeSeasonChapter chapter)
    {
        ChapterIndex = chapter.Index;
        Missions = [.. chapter.Missions.Select(mission => mission.BaseMission.ToSerializable())];
    }

    public void MergeWith(PreludeSeasonSerializableChapter otherChapter)
    {
        // A device that has lost its files must not make the player begin the chapter anew.
        if (Missions.Count == 0)
            Missions = otherChapter.Missions;
        else
            SerializableMission.MergeAll(Missions, otherChapter.Missions);
    }
}
