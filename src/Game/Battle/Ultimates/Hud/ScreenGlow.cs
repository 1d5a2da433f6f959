using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>A colour that shines in from the edges of the screen.</summary>
public sealed class ScreenGlow : EffectController
{
    private const float Depth = 300,
        Seconds = 0.3f;

    /// <summary>The screen's layers keep to the safe area; the glow goes beyond it.</summary>
    private const float Overhang = 60;

    public Rgba Color = Rgba.White;

    protected override void Build(Builder b)
    {
        b.Fill().Group(out var group);
        group.CatchesHits = false;
        Edge(b, Align.Top, turn: 0);
        Edge(b, Align.Bottom, turn: 180);
        Edge(b, Align.Left, turn: 90);
        Edge(b, Align.Right, turn: -90);
        b.Timeline(out m_Coming, Seconds, k => k.FadeTo(1, from: 0).On(Clock.Real)).Timeline(out m_Going, Seconds, k => k.FadeTo(0).On(Clock.Real));
    }

    /// <summary>A gradient runs from top to bottom, so each edge is a long band turned into its place.</summary>
    private void Edge(Builder b, Align side, float turn) =>
        b.Child(side.ToString(), c =>
            c.Size(0, 0)
                .Pin(side)
                .Turn(new Vector3(0, 0, turn))
                .Image(
                    out _,
                    null,
                    band => (band.Color, band.Lower) = (Color, Color.WithAlpha(0)),
                    size: new(5000, Depth),
                    at: new(0, Overhang - Depth / 2)
                )
        );
}
