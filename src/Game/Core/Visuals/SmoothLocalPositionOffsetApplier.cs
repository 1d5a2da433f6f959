namespace Tumbrix.Core;

/// <summary>Lets a node follow a value between 0 and 1 with its place, on a spring.</summary>
public sealed class SmoothLocalPositionOffsetApplier : Component
{
    /// <summary>Without one: its own node.</summary>
    public Node? Target;
    public Vector3 MinOffset,
        MaxOffset;
    public float SmoothTime = 0.1f;

    private Vector3 m_TargetOffset,
        m_Velocity;

    private Node Moved => Target ?? Node;

    public void Apply(float value) => m_TargetOffset = Vector3.Lerp(MinOffset, MaxOffset, Num.Clamp01(value));

    protected override void OnEnable()
    {
        Moved.LocalPosition = m_TargetOffset = MinOffset;
        m_Velocity = default;
    }

    protected override void OnUpdate() =>
        Moved.LocalPosition = Spring.Follow(Moved.LocalPosition, m_TargetOffset, ref m_Velocity, SmoothTime, Time.Delta);
}
