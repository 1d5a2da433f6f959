using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The chapters of missions that lead a new player through the game, before his first season.</summary>
public interface IPreludeSeasonManager
{
    /// <summary>Also one that is not visible yet.</summary>
    Signal OnMissionCompleted { get; }

    /// <summary>A mission that is skipped does not raise it.</summary>
    Signal OnMissionClaimed { get; }

    /// <summary>With the chapter's index, while it is still the current one.</summary>
    Signal<int> OnChapterFinished { get; }

    Signal OnPreludeSeasonPresented { get; }

    /// <summary>The last chapter is done: the season takes the prelude's place.</summary>
    Signal OnPreludeSeasonFinished { get; }

    /// <summary>It runs, whether the player has seen it or not.</summary>
    bool IsFeatureEnabled { get; }

    bool Finished { get; }
    bool CanPresentFeature { get; }
    bool HasFeatureBeenPresented { get; }

    /// <summary>Counted from 0.</summary>
    int CurrentChapterIndex { get; }

    int TotalChapterCount { get; }
    int TotalChapterMissionCount { get; }

    /// <summary>Skipped ones count too.</summary>
    int ClaimedChapterMissionCount { get; }

    int MaxConcurrentVisibleMissions { get; }

    /// <summary>Drawn anew at each reading.</summary>
    int OnlinePlayersCount { get; }

    /// <summary>The first few of the chapter that are not claimed, as a new list.</summary>
    IReadOnlyList<PreludeSeasonMission> VisibleMissions { get; }

    RewardDefinition? ChapterReward { get; }
    IReadOnlyList<RewardDefinition> ChapterRewards { get; }

    /// <summary>The chapters whose reward is a new card, in order.</summary>
    IReadOnlyList<(int Chapter, CardConfig Card)> CardsUnlockedPerChapterByPreludeSeason { get; }

    /// <summary>The season was shown, and one of the missions in sight counts shields, though it may be complete.</summary>
    bool AsksForShields { get; }

    void MarkFeatureAsPresented();

    /// <summary>Does nothing unless the mission is complete and not yet claimed.</summary>
    void GiveRewardAndClaimMission(PreludeSeasonMission mission);

    /// <summary>Leaves out an optional mission, and its reward.</summary>
    void SkipMission(PreludeSeasonMission mission);

    /// <summary>One of its missions can't go on without such a reward.</summary>
    bool ShouldForceRewardDrop(RewardTypeDefinition reward);
}
