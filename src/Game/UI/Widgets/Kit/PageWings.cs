namespace Tumbrix.UI;

/// <summary>What a wide window shows on both sides of a page's contents: wrapping paper with toys on it, behind a studded kerb.</summary>
public sealed class PageWings : Component
{
    /// <summary>From the middle of the page to each wing.</summary>
    public const float Inside = KitLayout.PageWidth / 2 + 36;

    /// <summary>Enough for the widest window.</summary>
    private const float Width = 3000;
    private const float KerbWidth = 36;

    /// <summary>Without the paper the ground shows through, a little darker.</summary>
    public bool HasPaper = true;

    private readonly List<Panel> m_Grounds = [];

    protected override void Build(Builder b)
    {
        b.Fill().With<Mask>();
        foreach (int side in new[] { -1, 1 })
        {
            b.Child("Wing", c =>
            {
                c.Strip(Align.Center, Width).At(side * (Inside + Width / 2), 0).Panel(out var ground, "page-wing", p => p.CatchesHits = false);
                m_Grounds.Add(ground);
                if (HasPaper)
                    c.Child("Toys", t => Tile(t.Fill(), "pictures/wrapping", 0.15f));
            });
            b.Child("Kerb", c => Tile(c.Strip(Align.Center, KerbWidth).At(side * (Inside + KerbWidth / 2), 0), "pictures/kerb", 1));
        }
    }

    /// <summary>From the top down.</summary>
    public void Dye(Rgba upper, Rgba lower)
    {
        foreach (var panel in m_Grounds)
            (panel.Face, panel.Lower) = (upper, lower);
    }

    private static void Tile(Builder b, string picture, float alpha) =>
        b.With<Image>(image =>
        {
            image.Sprite = Content.Sprite(picture);
            image.Tiled = true;
            image.Alpha = alpha;
            image.CatchesHits = false;
        });
}
