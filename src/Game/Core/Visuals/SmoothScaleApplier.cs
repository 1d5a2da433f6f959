namespace Tumbrix.Core;

/// <summary>Lets a node follow a value between 0 and 1 with its size, on a spring.</summary>
public sealed class SmoothScaleApplier : Component
{
    /// <summary>Without one: its own node.</summary>
    public Node? Target;
    public Vector2 MinMaxScale = new(1, 2);
    public float SmoothTime = 0.1f;

    private Vector3 m_TargetScale,
        m_Velocity;

    private Node Scaled => Target ?? Node;

    public void Apply(float value) => m_TargetScale = new(Num.Lerp(MinMaxScale.X, MinMaxScale.Y, value));

    protected override void OnEnable()
    {
        Scaled.Scale = m_TargetScale = new(MinMaxScale.X);
        m_Velocity = default;
    }

    protected override void OnUpdate() => Scaled.Scale = Spring.Follow(Scaled.Scale, m_TargetScale, ref m_Velocity, SmoothTime, Time.Delta);
}
