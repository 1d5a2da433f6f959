namespace Tumbrix.Battle;

/// <summary>The kind of floor under a chunk. Joints and ends are never a chunk's own: the level generator puts them between and behind.</summary>
public enum EPlatformType
{
    Standard = 0,
    DrawBridge = 1,
    Bonus = 2,
    Start = 3,
    Big = 4,
    Transporters = 5,
    TriangleObstacle = 6,
    TriangleWithHole = 7,
    Joint = 8,
    End = 9,
}
