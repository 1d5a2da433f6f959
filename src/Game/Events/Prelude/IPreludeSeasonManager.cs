using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The chapters of a new player's first weeks, as other features see them.</summary>
public interface IPreludeSeasonManager
{
    /// <summary>The last chapter is done: the season takes the prelude's place.</summary>
    event Action? OnPreludeSeasonFinished;

    bool IsFeatureEnabled { get; }

    /// <summary>From 0.</summary>
    int CurrentChapterIndex { get; }

    /// <summary>The season was shown, and one of its open missions counts shields.</summary>
    bool AsksForShields { get; }

    /// <summary>One of its missions can't go on without such a reward.</summary>
    bool ShouldForceRewardDrop(RewardTypeDefinition reward);

    /// <summary>The chapters whose reward is a new card, in order.</summary>
    IReadOnlyList<(int Chapter, CardConfig Card)> CardsUnlockedPerChapterByPreludeSeason { get; }
}

public class NullPreludeSeasonManager : IPreludeSeasonManager
{
    public event Action? OnPreludeSeasonFinished
    {
        add { }
        remove { }
    }

    public bool IsFeatureEnabled => false;
    public int CurrentChapterIndex => 0;
    public bool AsksForShields => false;

    public bool ShouldForceRewardDrop(RewardTypeDefinition reward) => false;

    public IReadOnlyList<(int Chapter, CardConfig Card)> CardsUnlockedPerChapterByPreludeSeason => [];
}
