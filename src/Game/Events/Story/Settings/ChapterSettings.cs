/*
 * Describes one chapter: its texts, intro, number of tiers and levels in playing order, while
 * StoryModeChapter keeps the player's progress through them.
 */
namespace Tumbrix.Events;

public sealed class ChapterSettings : Asset
{
    public string NameKey = "",
        VotingOption1Key = "",
        VotingOption2Key = "";
    public StoryConversationTrack Intro = null!;
    public int MaxTier = 1;

    /// <summary>The last one is the boss.</summary>
    public List<StoryLevelSettings> Levels = [];

    /// <summary>
    /// Options count from 1; anything but 1 gives the second key.
    /// </summary>
    public string GetVotingOptionKey(int option) => option == 1 ? VotingOption1Key : VotingOption2Key;

    public override IEnumerable<string> Validate()
    {
        if (Intro is null || Levels.Count == 0 || MaxTier < 1)
            yield return "needs an Intro, a level and a MaxTier of 1 at least";
    }
}
