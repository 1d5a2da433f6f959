namespace Tumbrix.Battle;

/// <summary>The cogs at a cannon's sides turn as it drives, to the side as well as ahead.</summary>
public sealed class WheelsController : Component
{
    public Model Body = null!;

    /// <summary>Degrees for each metre.</summary>
    public float Turn = 100;

    private Node? m_Wheels;
    private float m_Way;

    protected override void OnCreate() => m_Wheels = Body.Find("cannon/wheels");

    protected override void OnLateUpdate()
    {
        float way = Position.X + Position.Z;
        if (way == m_Way || m_Wheels is null)
            return;
        m_Way = way;
        m_Wheels.LocalEuler = new(way * Turn % 360, 0, 0);
    }
}
