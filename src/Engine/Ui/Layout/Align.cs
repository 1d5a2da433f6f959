namespace Tumbrix.Engine;

/// <summary>A corner, an edge or the middle: of a parent to hold on to, or where contents gather.</summary>
public enum Align
{
    Center,
    TopLeft,
    Top,
    TopRight,
    Left,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

internal static class AlignPoints
{
    private static readonly Vector2[] s_Points =
    [
        new(0.5f),
        new(0, 1),
        new(0.5f, 1),
        new(1, 1),
        new(0, 0.5f),
        new(1, 0.5f),
        new(0, 0),
        new(0.5f, 0),
        new(1, 0),
    ];

    /// <summary>0, 0 is the lower left corner.</summary>
    public static Vector2 Point(this Align align) => s_Points[(int)align];
}
