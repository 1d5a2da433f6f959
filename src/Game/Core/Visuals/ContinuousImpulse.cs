namespace Tumbrix.Core;

/// <summary>Keeps the camera shaking: each blow comes when the one before begins to die down.</summary>
public sealed class ContinuousImpulse : Component
{
    public bool IsShaking;
    public ShakeShape ImpulseDefinition = new();

    private double m_LastEventTime = double.MinValue;

    protected override void OnUpdate()
    {
        if (!IsShaking || Time.RealNow - m_LastEventTime <= ImpulseDefinition.Attack + ImpulseDefinition.Sustain)
            return;
        Camera.Shake(ImpulseDefinition, Position, -Vector3.UnitY);
        m_LastEventTime = Time.RealNow;
    }
}
