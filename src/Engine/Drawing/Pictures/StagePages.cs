namespace Tumbrix.Engine;

/// <summary>The large pictures on which all stages have their places, so that many of them are still one texture.</summary>
internal static class StagePages
{
    private const int Size = 2048,
        Step = 64,
        Gap = 2;

    public readonly record struct Place(RenderTarget Target, int X, int Y, int Width, int Height)
    {
        /// <summary>From the upper left, as sprites count; drawing counts from below.</summary>
        public Vector4 Area => new(X, Target.Height - Y - Height, Width, Height);
    }

    private sealed class Page
    {
        public readonly RenderTarget Target = new(Size, Size);
        public int X,
            Y,
            Row;
    }

    private static readonly List<Page> s_Pages = [];
    private static readonly List<Place> s_Free = [];

    public static Place Take(int width, int height)
    {
        // In steps, so that a place that became free fits the next one.
        width = Math.Min(Size, (width + Step - 1) / Step * Step - Gap);
        height = Math.Min(Size, (height + Step - 1) / Step * Step - Gap);
        int free = s_Free.FindIndex(p => p.Width == width && p.Height == height);
        if (free >= 0)
        {
            var place = s_Free[free];
            s_Free.RemoveAt(free);
            return place;
        }
        foreach (var page in s_Pages)
            if (TryTake(page, width, height, out var place))
                return place;
        s_Pages.Add(new());
        TryTake(s_Pages[^1], width, height, out var first);
        return first;
    }

    public static void Return(Place place) => s_Free.Add(place);

    private static bool TryTake(Page page, int width, int height, out Place place)
    {
        place = default;
        if (page.X + width > Size)
        {
            page.X = 0;
            page.Y += page.Row;
            page.Row = 0;
        }
        if (page.Y + height > Size)
            return false;
        place = new(page.Target, page.X, page.Y, width, height);
        page.X += width + Gap;
        page.Row = Math.Max(page.Row, height + Gap);
        return true;
    }

    public static void Reset()
    {
        s_Pages.Clear();
        s_Free.Clear();
    }
}
