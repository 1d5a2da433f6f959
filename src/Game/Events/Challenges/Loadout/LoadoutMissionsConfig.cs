/*
 * Works out a mission's target and its star reward from a step of difficulty and a league. Target
 * and Stars take the base amount at that step and leave the rest to Scale, which multiplies it by
 * the league's factor and rounds.
 */
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The missions of the loadout challenge, and how they grow with the league.</summary>
public sealed class LoadoutMissionsConfig : Asset
{
    public List<LoadoutMissionSetting> MissionSettings = [];

    /// <summary>By step of difficulty, as a mission's targets are.</summary>
    public List<int> BaseStarsReward = [];

    public List<float> MissionsMultiplierByLeague = [],
        RewardMultiplierByLeague = [];

    public IEnumerable<MissionSetting> Missions => MissionSettings.Select(entry => entry.MissionSetting);

    public int Target(LoadoutMissionSetting mission, int step, int league) =>
        Scale(mission.BaseTargetsAmount[step], MissionsMultiplierByLeague, league);

    public int Stars(int step, int league) => Scale(BaseStarsReward[step], RewardMultiplierByLeague, league);

    public override IEnumerable<string> Validate()
    {
        if (MissionSettings.Count == 0 || MissionsMultiplierByLeague.Count == 0 || RewardMultiplierByLeague.Count == 0)
            yield return "needs missions and both lists of multipliers";
        // Target and Stars are read with the same step, so BaseStarsReward must be at least as
        // long as the longest list of targets.
        if (MissionSettings.Exists(entry => entry.BaseTargetsAmount.Count == 0 || entry.BaseTargetsAmount.Count > BaseStarsReward.Count))
            yield return "each mission needs targets, and each target its BaseStarsReward";
        foreach (string problem in MissionSetting.Validate(Missions))
            yield return problem;
    }

    /// <summary>
    /// A league beyond the list takes the nearest end: with multipliers 1 and 1.5, league 5 uses
    /// 1.5 and an amount of 10 becomes 15. An empty list would make Clamp throw, as its upper bound
    /// would be -1.
    /// </summary>
    private static int Scale(int amount, List<float> multipliers, int league) =>
        Num.Round(amount * multipliers[Math.Clamp(league, 0, multipliers.Count - 1)]);
}

public sealed class LoadoutMissionSetting
{
    public MissionSetting MissionSetting = new();
    public List<int> BaseTargetsAmount = [];
}
