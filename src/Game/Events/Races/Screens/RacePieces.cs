using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>What several of the race's screens are built of.</summary>
internal static class RacePieces
{
    /// <summary>Covers the node in hand with a chequered flag of this many squares.</summary>
    public static Builder Chequers(this Builder b, int columns, int rows, float square)
    {
        b.Size(columns * square, rows * square).Panel("race-square", p => p.Face = Rgba.White);
        for (int x = 0; x < columns; x++)
        for (int y = x % 2; y < rows; y += 2)
            b.Child("Square", c => c.Size(square, square).Pin(Align.TopLeft).At(x * square, -y * square).Panel("race-square"));
        return b;
    }

    /// <summary>A broken line from the left end of the node in hand.</summary>
    public static Builder Dashes(this Builder b, float start, float end, Vector2 dash, float gap, float alpha)
    {
        for (float x = start; x + dash.X <= end; x += dash.X + gap)
            b.Child("Dash", c => c.Size(dash.X, dash.Y).Pin(Align.Left).At(x, 0).Panel("race-square", p => p.Face = Rgba.White.WithAlpha(alpha)));
        return b;
    }

    /// <summary>Makes the node in hand a road that ends in a finishing line.</summary>
    public static Builder Road(this Builder b, float length, float width)
    {
        float square = width / 4;
        return b.Size(length, width)
            .Panel("race-road", p => p.Radius = width * 0.14f)
            .Dashes(square, length - 4 * square, new(width * 0.41f, width / 11), width * 0.36f, 0.55f)
            .Child("Finish", c => c.Chequers(3, 4, square).Pin(Align.Right));
    }

    /// <summary>The chequered band on the lower edge of a page's head, wider than any window that shows it whole.</summary>
    public static Builder FinishBand(this Builder b) =>
        b.Child("Band", c => c.Size(3600, 72).Pin(Align.Bottom).At(0, -66).Panel("race-square").Child("Flag", f => f.Chequers(120, 2, 30)));

    public static void Bounce(this Thing part, float by = 0.2f)
    {
        if (!part.IsTweening)
            part.PunchScale(new(by, by, 0), 0.22f, 1, 0);
    }

    /// <summary>The middle of an entry of a list that grows upwards, from the list's lower end; fractions lie between two entries.</summary>
    public static float MiddleOf<T>(this InfiniteScrollContent<T> list, float index)
        where T : Component => list.ContentOffset.Bottom + list.SlotSize * (index + 0.5f) - list.SlotsSpacing / 2;

    public static void CentreOn<T>(this InfiniteScrollContent<T> list, float height)
        where T : Component
    {
        float window = list.Scroll.Rect.Height,
            length = list.Scroll.Content.Rect.Height;
        list.Scroll.Offset = new(0, Math.Clamp(length - height - window / 2, 0, MathF.Max(0, length - window)));
        list.Refresh();
    }

    /// <summary>The heights that the window shows.</summary>
    public static (float Low, float High) Window<T>(this InfiniteScrollContent<T> list)
        where T : Component
    {
        float high = list.Scroll.Content.Rect.Height - list.Scroll.Offset.Y;
        return (high - list.Scroll.Rect.Height, high);
    }
}
