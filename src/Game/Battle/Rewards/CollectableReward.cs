using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>A reward on the bar of the end sequence.</summary>
public sealed class CollectableReward
{
    /// <summary>Wins its place whatever else there is.</summary>
    public const int ForceRewardPriority = 10000000;

    public RewardDefinition RewardDefinition = new();
    public int Priority;

    /// <summary>The fraction of the bar at which it is given.</summary>
    [Newtonsoft.Json.JsonIgnore]
    public float CollectionProgress { get; set; }
}
