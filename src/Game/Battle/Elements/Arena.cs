namespace Tumbrix.Battle;

/// <summary>What all chunks share: the road between its kerbs.</summary>
public static class Arena
{
    public const float HalfWidth = 6;
    /// <summary>Metres ahead of the cannon where the road ends.</summary>
    public const float Length = 42;

    /// <summary>Answers what is wrong with the place of something that units must be able to touch.</summary>
    public static IEnumerable<string> CheckReach(Thing element, float halfWidth)
    {
        var place = element.Position;
        if (MathF.Abs(place.X) - halfWidth >= HalfWidth || place.Z < 0 || place.Z > Length) yield return $"stands at {place.X:0.#}, {place.Z:0.#}, where no unit can reach it";
    }
}
