namespace Tumbrix.Battle;

/// <summary>What all chunks share: the road between its kerbs.</summary>
public static class Arena
{
    public const float HalfWidth = 6;

    /// <summary>Metres ahead of the cannon in which a fight takes place: the road, and the near half of the pad behind it.</summary>
    public const float Length = 42;

    /// <summary>What hangs higher is touched by nobody.</summary>
    public const float Reach = 1;

    private const float Margin = 0.01f;

    /// <summary>Answers what is wrong with the place of something that units must be able to touch.</summary>
    public static IEnumerable<string> CheckReach(Thing element, float halfWidth)
    {
        var place = element.Position;
        if (MathF.Abs(place.X) - halfWidth >= HalfWidth || place.Z < 0 || place.Z > Length)
            yield return $"stands at {place.X:0.#}, {place.Z:0.#}, where no unit can reach it";
        else if (place.Y > Reach)
            yield return $"hangs at a height of {place.Y:0.#}, where no unit can reach it";
    }

    /// <summary>Answers where a way leaves the road, with something on it that is so wide.</summary>
    public static IEnumerable<string> CheckPath(Spline? path, float width)
    {
        if (path is null || path.Points.Count < 2)
        {
            yield return "needs a Path with two points at least";
            yield break;
        }
        foreach (var point in path.Points)
            if (!Holds(point, width / 2))
                yield return $"its Path leaves the arena at {point.X:0.#}, {point.Z:0.#}";
    }

    public static bool Holds(Vector3 place, float halfWidth = 0) =>
        MathF.Abs(place.X) + halfWidth <= HalfWidth + Margin && place.Z is >= 0 and <= Length;
}
