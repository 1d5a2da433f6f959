/*
 * Paints the particles of a Particles source as flat boxes or pictures, using only x and y of
 * their positions. It keeps no particle state: Paint and Pieces read the source afresh and share
 * HalfOf, so that both agree on sizes. AddTo sets the source before the node gets the graphic, and
 * Touch asks for a repaint.
 */
namespace Tumbrix.Engine;

/// <summary>Draws particles that live on a canvas, in its units and in the node's place among its graphics.</summary>
internal sealed class ParticleGraphic : Graphic
{
    private Particles m_Source = null!;

    public static ParticleGraphic AddTo(Node node, Particles source) => node.AddLate(new ParticleGraphic { m_Source = source, CatchesHits = false });

    public void Touch() => Redraw();

    /// <summary>Where the pieces are that can be seen well, in the node's own units.</summary>
    internal IEnumerable<(Vector2 Min, Vector2 Max)> Pieces()
    {
        for (int i = 0; i < m_Source.Count; i++)
        {
            var p = m_Source.Items[i];
            // Judged by the particle's own alpha; the graphic's Color, which Paint multiplies in,
            // doesn't count here.
            if (m_Source.ColorOf(p).A <= 0.5f)
                continue;
            var half = HalfOf(p);
            Vector2 middle = new(p.Position.X, p.Position.Y);
            yield return (middle - half, middle + half);
        }
    }

    internal override void Paint(ref Brush brush)
    {
        var picture = m_Source.Picture;
        foreach (ref readonly var p in m_Source.Items)
        {
            var colour = m_Source.ColorOf(p) * Color;
            var half = HalfOf(p);
            if (half.X <= 0 || half.Y <= 0 || colour.A <= 0)
                continue;
            // This brush has the particle's place and turn, so the shapes below are drawn around
            // zero.
            var own = brush.At(new(p.Position.X, p.Position.Y), m_Source.TurnOf(p));
            if (picture is null)
                own.Box(-half, half, 0, colour, colour);
            else
                own.Picture(picture, -half, half, new(0, 0, 1, 1), colour, colour, 0, 1);
        }
    }

    private Vector2 HalfOf(in Particle p)
    {
        var shape = m_Source.Effect.Proportions;
        var half = new Vector2(shape.X, shape.Y) * (m_Source.SizeOf(p) / 2);
        // Size sets the height and the picture's aspect widens it: size 1 with a 200 by 100
        // picture gives half extents of 1 and 0.5, at Proportions of one.
        if (m_Source.Picture is { } picture)
            half.X *= picture.Size.X / picture.Size.Y;
        return half;
    }
}
