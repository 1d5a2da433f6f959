using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>What the levels of a story pay.</summary>
public sealed class StoryRewards(RewardsManager rewards, ChampionsLeagueManager league, ArmoryManager armory)
{
    public List<RewardDefinition> Of(StoryModeChapter chapter, StoryLevel level) =>
        level.Settings.GetRewards(chapter.TierIndex, league.PlayerLeagueTier, armory);

    /// <summary>Pays for a completed level, and opens the next. What is shown of it owes nobody anything.</summary>
    public List<RewardDefinition> Claim(StoryModeEvent story, StoryModeChapter chapter, StoryLevel level)
    {
        var won = Of(chapter, level);
        chapter.ClaimLevel(chapter.Levels.Index().First(entry => entry.Item == level).Index);
        foreach (var reward in won)
            rewards.GiveReward(reward, EGameLocation.story, story.StoryId);
        return won;
    }
}
