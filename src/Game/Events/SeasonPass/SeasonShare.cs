using Tumbrix.Core;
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
            BeginDailyMissions();
        return Task.CompletedTask;
    }

    private void BeginDailyMissions()
    {
        var pool = m_Seasons.CurrentSeasonConfig!.SeasonConfigMissions.DailyMissionsPool;
        var daily = m_Seasons.GetMissions(SeasonMissionsContainerType.Daily);
        var missions = m_Missions.CreateOrderedMissions(pool.Missions.Where(x => DailyMissions.ContainsKey(x.Id)), pool.CanMissionBeSkipped);
        daily.SetMissions(daily.RefreshTime, missions);
        // Their progress saves them.
        foreach (var mission in missions)
            mission.CHEAT_OverrideCurrentAmount((int)(DailyMissions[mission.SettingsId] * mission.TargetAmount));
    }
}
