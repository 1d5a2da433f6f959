/*
 * Stands in for the real manager when the prelude is switched off or finished, so that code which
 * asks for IPreludeSeasonManager needs no null check. Flags are false, counts are 0, lists are
 * empty and methods do nothing.
 */
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>For a player whose chapters are over, or who never had any.</summary>
public class NullPreludeSeasonManager : IPreludeSeasonManager
{
    /// <summary>
    /// The signals are real objects so that listeners can subscribe, but nothing in this class
    /// raises them.
    /// </summary>
    public Signal OnMissionCompleted { get; } = new();

    public Signal OnMissionClaimed { get; } = new();

    public Signal<int> OnChapterFinished { get; } = new();

    public Signal OnPreludeSeasonPresented { get; } = new();

    public Signal OnPreludeSeasonFinished { get; } = new();

    /// <summary>
    /// This alone hides the navigation button and keeps the home widget's sequence from running.
    /// </summary>
    public bool IsFeatureEnabled => false;
    public bool Finished => false;
    public bool CanPresentFeature => false;
    public bool HasFeatureBeenPresented => false;
    public int CurrentChapterIndex => 0;
    /// <summary>
    /// Code that divides by a count to show progress must allow for 0.
    /// </summary>
    public int TotalChapterCount => 0;
    public int TotalChapterMissionCount => 0;
    public int ClaimedChapterMissionCount => 0;
    public int MaxConcurrentVisibleMissions => 0;
    public int OnlinePlayersCount => 0;
    public IReadOnlyList<PreludeSeasonMission> VisibleMissions => [];
    public RewardDefinition? ChapterReward => null;
    public IReadOnlyList<RewardDefinition> ChapterRewards => [];
    public IReadOnlyList<(int Chapter, CardConfig Card)> CardsUnlockedPerChapterByPreludeSeason => [];
    public bool AsksForShields => false;

    public void MarkFeatureAsPresented() { }

    public void GiveRewardAndClaimMission(PreludeSeasonMission mission) { }

    public void SkipMission(PreludeSeasonMission mission) { }

    public bool ShouldForceRewardDrop(RewardTypeDefinition reward) => false;
}
