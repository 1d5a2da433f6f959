namespace Tumbrix.Battle;

/// <summary>A cannon leans into its way to the side, and swings back.</summary>
public sealed class SteeringLean : Component
{
    /// <summary>Degrees for each metre a second, and at most.</summary>
    public float Strength = 0.9f,
        Most = 11;
    public float Smooth = 0.07f;

    private float m_LastX,
        m_Lean,
        m_Speed;

    protected override void OnStart() => m_LastX = Side;

    protected override void OnLateUpdate()
    {
        if (Time.Delta <= 0)
            return;
        float x = Side,
            speed = (x - m_LastX) / Time.Delta;
        m_LastX = x;
        float lean = Spring.Follow(m_Lean, Math.Clamp(-speed * Strength, -Most, Most), ref m_Speed, Smooth, Time.Delta);
        if (MathF.Abs(lean - m_Lean) < 0.001f)
            return;
        m_Lean = lean;
        LocalEuler = new(0, 0, lean);
    }

    /// <summary>Only its own way counts, not that of its carrier.</summary>
    private float Side => Parent?.LocalPosition.X ?? 0;
}
