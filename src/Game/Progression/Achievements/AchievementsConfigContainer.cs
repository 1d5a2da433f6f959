namespace Tumbrix.Progression;

/// <summary>All achievements, in the order in which they are shown.</summary>
public sealed class AchievementsConfigContainer : Asset
{
    public List<AchievementSectionConfig> Sections = [];

    /// <summary>The achievements that the league completes.</summary>
    public List<LeagueGoal> LeagueGoals = [];

    public override IEnumerable<string> Validate()
    {
        var ids = Sections.SelectMany(section => section.Configs).Select(config => config.Id).ToList();
        if (ids.Distinct().Count() < ids.Count)
            yield return "two achievements have one Id";
        foreach (var goal in LeagueGoals.Where(goal => !ids.Contains(goal.AchievementId)))
            yield return $"there is no achievement {goal.AchievementId}";
    }
}

public sealed class AchievementSectionConfig : Asset
{
    public EAchievementSections Section;
    public string SectionNameKey = "";

    /// <summary>The panel behind its title.</summary>
    public string HeaderStyle = "";
    public List<AchievementConfig> Configs = [];

    public override IEnumerable<string> Validate() =>
        Configs.SelectMany(config => config.RewardDefinition.SelectMany(reward => reward.Validate()).Concat(config.TaskSetting.Validate()));
}

/// <summary>A place in a league; position 0 is any. Who is in a higher league has passed it.</summary>
public record struct LeagueGoal(int AchievementId, int TargetRank, int TargetPosition)
{
    public readonly bool IsReached(int league, int position) =>
        league > TargetRank || league == TargetRank && (TargetPosition == 0 || position <= TargetPosition);
}
