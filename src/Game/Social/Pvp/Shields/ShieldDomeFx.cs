/*
 * Builds the mesh of a half ball and shows it as a dome that can grow, sink, flash and fade.
 * Switch moves the mask, where 1 is gone and 0 is fully up, and Fade moves the opacity
 * independently of it. Both write through Apply, which turns the model off as soon as either of
 * them hides it.
 */
namespace Tumbrix.Social;

/// <summary>One dome of glass. It grows from the ground up, and sinks back into it.</summary>
public sealed class ShieldDomeFx : Component
{
    private const int Sides = 48,
        Rings = 14;

    private static readonly ShaderValue s_Mask = new("_InvertedYMask"),
        s_Opacity = new("_OpacityController"),
        s_Flash = new("_TextureOpacity");

    /// <summary>
    /// Build reads these once to scale a mesh of radius 1, so a later change does not reshape the
    /// dome.
    /// </summary>
    public float Radius = 8,
        Height = 8;
    public float ActivateDuration = 1,
        DeactivateDuration = 0.75f;

    private readonly Mesh m_Mesh = new();
    private Model m_Dome = null!;
    private Tween? m_Growth,
        m_Fade;
    private float m_Mask = 1,
        m_Opacity = 1;

    /// <summary>
    /// The state last asked for: it changes at the start of the growth, not at its end.
    /// </summary>
    public bool IsUp { get; private set; }

    protected override void Build(Builder b)
    {
        MakeHalfBall();
        b.Model(out m_Dome, m_Mesh, Content.Get<Material>("materials/dome")!, m => m.Scale = new(Radius, Height, Radius));
        Apply();
    }

    protected override void OnDestroy() => m_Mesh.Dispose();

    public void Switch(bool on, bool animate)
    {
        if (on == IsUp)
            return;
        IsUp = on;
        // A growth still running would go on writing the mask. The new one starts from the mask
        // reached so far, so a dome that is turned back halfway does not jump.
        m_Growth?.Kill();
        if (!animate)
        {
            SetMask(on ? 0 : 1);
            return;
        }
        Flash();
        Sound.Post(on ? "shieldUp" : "shieldDown", this);
        m_Growth = Tween
            .Value(m_Mask, on ? 0 : 1, on ? ActivateDuration : DeactivateDuration, SetMask, owner: this)
            .Ease(on ? Ease.OutSine : Ease.InSine);
    }

    /// <summary>Its panes light up for a moment.</summary>
    public void Flash() => Tween.Value(1f, 0f, 1.2f, flash => m_Dome.Set(s_Flash, flash), owner: this).Ease(Ease.InQuad);

    public void Fade(bool visible)
    {
        m_Fade?.Kill();
        m_Fade = Tween.Value(m_Opacity, visible ? 1 : 0, ActivateDuration, SetOpacity, owner: this).Ease(Ease.OutSine);
    }

    private void SetMask(float mask)
    {
        m_Mask = mask;
        Apply();
    }

    private void SetOpacity(float opacity)
    {
        m_Opacity = opacity;
        Apply();
    }

    private void Apply()
    {
        m_Dome.Active = m_Mask < 1 && m_Opacity > 0;
        m_Dome.Set(s_Mask, m_Mask);
        m_Dome.Set(s_Opacity, m_Opacity);
    }

    private void MakeHalfBall()
    {
        // Each ring has Sides + 1 corners. The first and the last share a place but carry 0 and 1
        // as their texture coordinate, so that the texture closes at the seam.
        for (int ring = 0; ring <= Rings; ring++)
        for (int side = 0; side <= Sides; side++)
        {
            // Ring 0 lies on the ground with up 0 and outwards 1; the last ring is the top, where
            // up is 1 and outwards shrinks to 0.
            var (up, outwards) = MathF.SinCos(MathF.PI / 2 * ring / Rings);
            var (z, x) = MathF.SinCos(MathF.Tau * side / Sides);
            var point = new Vector3(x * outwards, up, z * outwards);
            int corner = m_Mesh.AddCorner(point, point, new((float)side / Sides, (float)ring / Rings));
            // The triangles reach back to corners already added, which the first ring and the
            // first side do not have.
            if (ring == 0 || side == 0)
                continue;
            // One ring back is 49 corners: corner 50, at ring 1 and side 1, forms its two
            // triangles with 0, 1 and 49.
            int below = corner - Sides - 1;
            m_Mesh.AddTriangle(below - 1, corner - 1, corner);
            m_Mesh.AddTriangle(below - 1, corner, below);
        }
    }
}
