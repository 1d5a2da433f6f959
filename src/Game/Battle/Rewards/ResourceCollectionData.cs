namespace Tumbrix.Battle;

public enum ResourceCollectionSource
{
    ResourceCollector = 0,

    /// <summary>A rival's base: these bricks count as stolen.</summary>
    DioramaObstacle = 1,
}

/// <summary>Bricks that something in the arena gave, and where it stood.</summary>
public record struct ResourceCollectionData(ResourceCollectionSource CollectionSource, Vector3 WorldPosition, int Amount);
