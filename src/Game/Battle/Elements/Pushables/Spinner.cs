namespace Tumbrix.Battle;

/// <summary>A bar that turns about its middle for ever, and deals what it meets out to both sides.</summary>
public sealed class Spinner : Component, ICheckedContent
{
    private const float ModelScale = 1.4f,
        Length = 3.2f;

    /// <summary>Degrees a second; below 0 the other way round.</summary>
    public float Speed = 110;

    private Node m_Arm = null!;
    private float m_Angle;

    protected override void Build(Builder b)
    {
        b.Model(out var model, "spinner", m => m.Scale = new(ModelScale))
            .Child(out var bar, c => c.With<GroundShape>(shape => shape.Size = new(Length, 0.35f)));
        m_Arm = model.Node.Find("spinner/arm")!;
        m_Arm.Stepped = true;
        bar.SetParent(m_Arm);
        bar.LocalPosition = -m_Arm.LocalPosition;
    }

    protected override void OnStep()
    {
        m_Angle = Num.Repeat(m_Angle + Speed * Time.Delta, 360);
        m_Arm.LocalEuler = new(0, m_Angle, 0);
    }

    public IEnumerable<string> Validate() => Arena.CheckReach(this, ModelScale * Length / 2);
}
