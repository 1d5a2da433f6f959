namespace Tumbrix.Battle;

/// <summary>What events let the player gather in ordinary levels.</summary>
public interface IResourcesCollectors
{
    /// <summary>In this level so far.</summary>
    IReadOnlyList<CollectedResourceReward> GetCollectedResources();
}

/// <summary>No event gathers anything.</summary>
public sealed class NullResourcesCollectors : IResourcesCollectors
{
    public IReadOnlyList<CollectedResourceReward> GetCollectedResources() => [];
}
