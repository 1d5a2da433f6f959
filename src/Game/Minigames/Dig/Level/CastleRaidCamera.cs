namespace Tumbrix.Minigames;

/// <summary>Follows a squad upwards: lazily while a finger digs, so that the sand stays under it, and briskly once it is lifted.</summary>
public sealed class CastleRaidCamera : Component
{
    /// <summary>Metres above the squad.</summary>
    public float CameraOffset = 4.2f;

    /// <summary>At most so many metres below the foremost unit, which needs sand above it to dig. Others may be stuck far behind.</summary>
    public float FrontOffset = 5.5f;
    public float MaxCameraSpeed = 4.5f,
        TouchDownSmoothTime = 1.4f,
        TouchUpSmoothTime = 0.45f,
        TouchUpTimeDelay = 0.5f;

    /// <summary>How many metres of sand are seen from the bottom to the top, and from how far. In a taller window there are more.</summary>
    public float Height = 19.2f,
        Distance = 44;

    private readonly List<VirtualCamera> m_Cameras = [];
    private float m_Velocity,
        m_SinceTouch;

    /// <summary>The cameras of the chunks look as this one does, from their own heights.</summary>
    public void Begin(float squadHeight, Thing level)
    {
        Position = new(0, squadHeight + CameraOffset, 0);
        foreach (var camera in level.AllBelow(m_Cameras))
            camera.Position = camera.Position with { Z = -Distance };
        Fit();
    }

    public void Follow(float squadHeight, float frontHeight)
    {
        float target = MathF.Max(squadHeight + CameraOffset, frontHeight - FrontOffset);
        m_SinceTouch = Input.TouchCount > 0 ? 0 : m_SinceTouch + Time.Delta;
        float smooth = m_SinceTouch < TouchUpTimeDelay ? TouchDownSmoothTime : TouchUpSmoothTime;
        Position = new(0, Spring.Follow(Position.Y, target, ref m_Velocity, smooth, Time.Delta, MaxCameraSpeed), 0);
        Fit();
    }

    protected override void Build(Builder b) => b.VirtualCamera(camera => camera.Priority = 10);

    private void Fit()
    {
        foreach (var camera in m_Cameras)
            camera.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(Height / 2 * Screen.Tallness / Distance));
    }
}
