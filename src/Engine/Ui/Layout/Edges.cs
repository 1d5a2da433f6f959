namespace Tumbrix.Engine;

/// <summary>A distance on each side; one number serves all four.</summary>
public readonly record struct Edges(float Left, float Bottom, float Right, float Top)
{
    public Edges(float sides, float ends)
        : this(sides, ends, sides, ends) { }

    public static implicit operator Edges(float all) => new(all, all, all, all);

    internal float Before(int axis) => axis == 0 ? Left : Bottom;

    internal float Both(int axis) => axis == 0 ? Left + Right : Bottom + Top;
}
