namespace Tumbrix.Minigames;

public enum CastleRaidRestDirection
{
    Up = 0,
    Down = 1,
}

/// <summary>Leans a toy into its way, the more the faster it goes, and tells when it has come to rest.</summary>
public sealed class CastleRaidUnitRotator : Component
{
    public float MaxRotDegreesPerSecond = 420;

    /// <summary>Up to the first speed it stands as at rest; from the second on it points where it goes.</summary>
    public float MinSpeedForRestPosition = 1,
        MinSpeedForLazyRotation = 7;
    public float IdleSpeedThreshold = 1,
        TimeToIdle = 0.5f;

    private float m_RestAngle,
        m_Angle;
    private bool m_IsIdle;
    private double m_IdleTimer;

    public event Action<bool>? IdleChanged;

    public void Init(CastleRaidRestDirection restDirection)
    {
        m_Angle = m_RestAngle = restDirection == CastleRaidRestDirection.Up ? 0 : 180;
        m_IsIdle = false;
        m_IdleTimer = double.MaxValue;
        LocalEuler = new(0, 0, m_Angle);
    }

    public void UpdateRotation(Vector2 velocity)
    {
        float speed = velocity.Length(),
            lean = Num.DeltaAngle(m_RestAngle, Num.SignedAngle(Vector2.UnitY, velocity)),
            wanted = m_RestAngle + lean * Num.Fraction(MinSpeedForRestPosition, MinSpeedForLazyRotation, speed);
        m_Angle = Num.TurnTowards(m_Angle, wanted, MaxRotDegreesPerSecond * Time.Delta);
        LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(m_Angle));

        m_IdleTimer = speed < IdleSpeedThreshold ? Math.Min(m_IdleTimer, Time.Now + TimeToIdle) : double.MaxValue;
        if (m_IsIdle == m_IdleTimer < Time.Now)
            return;
        m_IsIdle = !m_IsIdle;
        IdleChanged?.Invoke(m_IsIdle);
    }
}
