namespace Tumbrix.Battle;

/// <summary>What all chunks share: the road between its kerbs.</summary>
public static class Arena
{
    public const float HalfWidth = 6;
}
