using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The chapter in play. All its missions count, also those that are not visible yet, until it is disposed.</summary>
public sealed class PreludeSeasonChapter : IDisposable
{
    public PreludeSeasonChapter(int index, IEnumerable<MissionBase> missions, RewardDefinition chapterReward)
    {
        Index = index;
        ChapterReward = chapterReward;
        Missions = [.. missions.Select((mission, i) => new PreludeSeasonMission(i, mission))];
        foreach (var mission in Missions)
        {
            mission.BaseMission.OnMissionProgressed += () => OnMissionProgressed?.Invoke();
            mission.BaseMission.OnMissionCompleted += () =>
            {
                // One that was skipped is no news when it happens after all.
                if (!mission.IsClaimed)
                    OnMissionCompleted?.Invoke(mission.Index);
            };
        }
    }

    public event Action<int>? OnMissionCompleted;
    public event Action? OnMissionProgressed;

    public int Index { get; }
    public RewardDefinition ChapterReward { get; }
    public IReadOnlyList<PreludeSeasonMission> Missions { get; }

    public int TotalChapterMissionCount => Missions.Count;
    public int ClaimedChapterMissionCount => Missions.Count(mission => mission.IsClaimed);
    public bool IsCompletelyClaimed => Missions.All(mission => mission.IsClaimed);

    public void Dispose()
    {
        foreach (var mission in Missions)
            mission.BaseMission.Dispose();
    }
}
