namespace Tumbrix.UI;

/// <summary>Soft rays on a feature's colour. It covers the node that it is put on.</summary>
public sealed class RaysGround : Component
{
    public string Look = "blue";
    public float Radius;

    /// <summary>How far it reaches below its node; a mask or the next piece hides that part. The rays' middle moves down with it.</summary>
    public float Overhang;

    private Panel m_Ground = null!;
    private Image m_Rays = null!;

    protected override void Build(Builder b)
    {
        b.Child("Rays", c => c.Fill(new Edges(0, -Overhang, 0, 0)).Panel(out m_Ground, "bare").With(out m_Rays));
        m_Ground.Radius = m_Rays.Radius = Radius;
        m_Rays.Sprite = Content.Sprite("pictures/rays-wide");
        m_Rays.Covers = true;
        Show(FeatureLook.Named(Look));
    }

    /// <summary>To the right; it then reaches beyond its node, which needs a mask.</summary>
    public void MoveMiddle(float by) => m_Rays.Rect.Fill(new Edges(0, -Overhang, -2 * by, 0));

    public void Show(FeatureLook look)
    {
        m_Ground.Face = look.Light;
        m_Ground.Lower = look.Tint;
        m_Rays.Alpha = look.Rays;
    }
}
