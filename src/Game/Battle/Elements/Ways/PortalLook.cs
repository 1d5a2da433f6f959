namespace Tumbrix.Battle;

/// <summary>A hole in the world with a swirl in it: the way in or the way out.</summary>
public sealed class PortalLook : Component
{
    private const float DegreesPerSecond = 270;

    public string File = "";

    private TouchedModel m_Frame = null!;
    private Node? m_Swirl;

    public void Touch() => m_Frame.Touch();

    protected override void Build(Builder b)
    {
        b.Use(out m_Frame, m => m.File = File);
        m_Swirl = m_Frame.Model.Node.Find("portal/swirl");
    }

    protected override void OnUpdate() =>
        m_Swirl?.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -DegreesPerSecond * Time.Delta * MathF.PI / 180);
}
