using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>What is told of every level, won or lost.</summary>
public abstract class ResultScreenProperties : ScreenPropertiesBase
{
    public GameMode GameMode { get; init; }

    /// <summary>Bricks, with the multipliers so far.</summary>
    public int ResourcesReward { get; init; }
    public int CoinsReward { get; init; }

    /// <summary>What events have gathered.</summary>
    public IReadOnlyList<CollectedResourceReward> ExtraRewards { get; init; } = [];
    public TruePvpAttackType PvpAttackType { get; init; }
    public required Action OnHomeButtonPressed { get; init; }

    /// <summary>The screen covers the arena.</summary>
    public required Action OnPresentedCallback { get; init; }
}
