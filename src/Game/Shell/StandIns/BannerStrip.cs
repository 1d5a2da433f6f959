using Tumbrix.Shop;

namespace Tumbrix.Shell;

/// <summary>In place of a banner: a tip along the foot of the window.</summary>
public sealed class BannerStrip : Component
{
    public float Points = 50;

    private Canvas m_Canvas = null!;
    private Node m_Strip = null!;

    protected override void Build(Builder b)
    {
        var tip = Tips.Next();
        b.Canvas(
            out m_Canvas,
            c =>
                c.Child(out m_Strip, s =>
                    s.Strip(Align.Bottom, Points)
                        .Panel("advert-strip")
                        .Row(
                            r => r.Image(null, i => i.Sprite = tip.Icon, size: new(42, 42)).Text(out _, "advert-strip", t => t.Value = tip.Text),
                            gap: 14,
                            pad: new Edges(20, 0)
                        )
                ),
            order: StandInScreens.Order
        );
    }

    // Its height is fixed in pixels, and the window may change.
    protected override void OnLateUpdate() => m_Strip.Rect.Height = LobbarGravlo.InPixels(Points) / m_Canvas.PixelsPerUnit;
}
