/*
 * Holds the current missions of one type, passes their events on through its own signals and keeps
 * them sorted. A set is exchanged whole by SetMissions or RotateMissions, a single mission by
 * ReplaceMission, and the old ones are disposed each time.
 */
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The daily, the weekly or the seasonal missions that the player has now. It owns them: one that leaves it stops counting.</summary>
public sealed class SeasonMissions(SeasonMissionsContainerType type) : IDisposable
{
    private readonly List<MissionBase> m_Missions = [];

    public Signal OnMissionsRotated { get; } = new();
    public Signal OnMissionProgressed { get; } = new();
    public Signal<SeasonMissionsContainerType> OnMissionCompleted { get; } = new();

    public SeasonMissionsContainerType Type => type;
    public bool ShouldMissionsRotate { get; set; }

    /// <summary>When others come.</summary>
    public DateTime RefreshTime { get; set; }

    /// <summary>Those that can be claimed first, the claimed ones last.</summary>
    public IReadOnlyList<MissionBase> Missions => m_Missions;

    public bool HasClaimable => m_Missions.Exists(mission => mission.IsClaimable);

    public void SetMissions(DateTime refreshTime, IEnumerable<MissionBase> missions)
    {
        // The old missions go before the new sequence is read, so that sequence must not draw on
        // this list.
        Dispose();
        RefreshTime = refreshTime;
        m_Missions.AddRange(missions);
        m_Missions.ForEach(Listen);
        Reorder();
    }

    public void RotateMissions(DateTime newRefreshTime, IEnumerable<MissionBase> newMissions)
    {
        SetMissions(newRefreshTime, newMissions);
        // Only a rotation is announced; SetMissions alone raises nothing.
        OnMissionsRotated.Invoke();
    }

    public void ReplaceMission(MissionBase old, MissionBase mission)
    {
        // The new mission takes the old one's place without a sort. The old one must be in the
        // list, or the index is -1 and this throws.
        m_Missions[m_Missions.IndexOf(old)] = mission;
        old.Dispose();
        Listen(mission);
    }

    public void Reorder() => m_Missions.StableSort((a, b) => Rank(a) - Rank(b));

    public void Dispose()
    {
        m_Missions.ForEach(mission => mission.Dispose());
        m_Missions.Clear();
    }

    private static int Rank(MissionBase mission) =>
        mission.IsClaimable ? 0
        : mission.IsClaimed ? 2
        : 1;

    private void Listen(MissionBase mission)
    {
        mission.OnMissionProgressed += () => OnMissionProgressed.Invoke();
        mission.OnMissionCompleted += () =>
        {
            // Sorted first, so listeners find the completed mission in its new place.
            Reorder();
            OnMissionCompleted.Invoke(type);
        };
    }
}
