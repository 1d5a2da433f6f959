namespace Tumbrix.Battle;

/// <summary>On the smaller copy of a cannon: keeps it beside that one, which still reaches every lane.</summary>
public sealed class DoubleCannon : Component
{
    /// <summary>Metres to the right of the main cannon. Where the road ends, the copy goes around it and stands behind.</summary>
    public float Distance = 2;
    public float CopyScale = 0.5f;

    private Cannon? m_Original;

    /// <summary>Nobody steers it: it follows.</summary>
    public bool IsCopy => m_Original is not null;

    public void Apply(Cannon copy, Cannon original)
    {
        m_Original = original;
        copy.Scale = new(CopyScale);
        Follow(original);
    }

    protected override void OnLateUpdate()
    {
        if (m_Original.IsAlive())
            Follow(m_Original);
    }

    private void Follow(Cannon original)
    {
        var place = original.LocalPosition;
        float aside = Math.Clamp(original.MovingElement.Limit - place.X, 0, Distance);
        LocalPosition = place + new Vector3(aside, 0, -MathF.Sqrt(Distance * Distance - aside * aside));
    }
}
