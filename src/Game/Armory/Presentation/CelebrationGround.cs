using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>The ground of a happy moment: a colour over the whole window, rays that turn, stars that twinkle.</summary>
public sealed class CelebrationGround : Component
{
    private const float DegreesPerSecond = 7;

    private Panel m_Colour = null!;
    private Node m_Rays = null!;

    protected override void Build(Builder b) =>
        b.Fill()
            .Panel(out m_Colour, "bare")
            .Child(out m_Rays, r => r.At(0, 450).Image("pictures/rays", i => i.Alpha = 0.3f, size: new(3000, 3000)))
            .Child("Stars", s => s.At(0, 380).Particles(out _, "fx/pack-twinkle"));

    protected override void OnUpdate() => m_Rays.TurnWithTime(DegreesPerSecond);

    public void Show(string lookName)
    {
        var look = FeatureLook.Named(lookName);
        m_Colour.Face = look.Tint;
        m_Colour.Lower = look.SheetLower;
    }
}
