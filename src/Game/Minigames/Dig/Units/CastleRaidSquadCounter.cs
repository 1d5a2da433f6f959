/*
 * The owner feeds this label a target position and a count. Each update springs the label towards
 * that position and lets the swell from the last change of the count fade.
 */
using Tumbrix.Battle;

namespace Tumbrix.Minigames;

/// <summary>The number that floats after a squad, and swells when it changes.</summary>
public sealed class CastleRaidSquadCounter : Component
{
    public string Plate = "";
    public float SmoothTime = 0.1f;

    private WorldLabel m_Counter = null!;
    private Vector3 m_Target,
        m_Velocity;
    private int m_Count;
    private float m_Swell;

    public void SetTargetPosition(Vector3 target) => m_Target = target;

    public void SetCounter(int count)
    {
        // The same count may be set in every step without a new swell. Fading by 8 a second, 1.5
        // lasts about 0.19 seconds.
        if (count != m_Count)
            m_Swell = 1.5f;
        m_Count = count;
        m_Counter.Show(count);
    }

    protected override void Build(Builder b) => b.Use(out m_Counter, label =>
        {
            label.Style = "title";
            label.Plate = Plate;
            label.Size = 0.66f;
        });

    /// <summary>
    /// Jumps to the target, so that a label just shown does not glide in from its old place.
    /// </summary>
    protected override void OnEnable() => Position = m_Target;

    protected override void OnUpdate()
    {
        Position = Spring.Follow(Position, m_Target, ref m_Velocity, SmoothTime, Time.Delta);
        m_Swell = Num.Towards(m_Swell, 0, 8 * Time.Delta);
        m_Counter.Bump(m_Swell);
    }
}
