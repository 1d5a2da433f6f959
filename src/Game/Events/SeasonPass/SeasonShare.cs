using Tumbrix.DevTools;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>How far a prepared player is in the season. He has claimed all but his last tier.</summary>
public sealed class SeasonShare : PlayerShare
{
    public int Tier;

    /// <summary>Towards the next one.</summary>
    public int Points;

    /// <summary>In place of those that he would draw: their ids, and the part of each that is done.</summary>
    public Dictionary<int, float> DailyMissions = [];

    [Inject]
    private ISeasonsManager m_Seasons = null!;

    [Inject]
    private SeasonsData m_Data = null!;

    [Inject]
    private MissionFactory m_Missions = null!;

    public override Task Give()
    {
        m_Seasons.SeasonShown();
        if (!m_Seasons.IsPlayerOnEvent)
            return Task.CompletedTask;
        m_Seasons.AddSeasonPoints(m_Seasons.SeasonSteps.Take(Tier).Sum(step => step.Points) + Points);
        // What they held is long spent.
        for (int tier = 1; tier < Tier; tier++)
            m_Data.ClaimReward(tier, premium: false, fallback: false);
        if (DailyMissions.Count > 0)
            m_Data.DailyMissions.Missions = [.. DailyMissions.Select(x => Begun(x.Key, x.Value))];
        m_Data.Save();
        return Task.CompletedTask;
    }

    private SerializableMission Begun(int id, float part)
    {
        var pool = m_Seasons.CurrentSeasonConfig!.SeasonConfigMissions.DailyMissionsPool;
        using var mission = m_Missions.CreateMission(MissionFactory.GetMissionSettings(id, pool.Missions)!, pool.CanMissionBeSkipped);
        mission.CHEAT_OverrideCurrentAmount((int)(part * mission.TargetAmount));
        return mission.ToSerializable();
    }
}
