namespace Tumbrix.Battle;

/// <summary>A barrier that fills the gap between a platform and the ground, and opens its door where they meet.</summary>
public sealed class ScalableCollider : Component, ICheckedContent
{
    /// <summary>A smaller gap is none.</summary>
    private const float Margin = 0.05f;

    public Node PlatformAnchor = null!,
        GroundAnchor = null!;

    /// <summary>One metre deep; it is stretched over the gap.</summary>
    public GroundShape Collider = null!;
    public TransporterDoor? Door;

    public void Follow()
    {
        Vector3 from = PlatformAnchor.Position,
            to = GroundAnchor.Position;
        float gap = Vector3.Distance(from, to);
        bool apart = gap >= Margin;
        Collider.Enabled = apart;
        Door?.SetDoor(apart);
        Collider.Position = (from + to) / 2;
        Collider.Scale = Collider.Scale with { Z = gap };
    }

    public IEnumerable<string> Validate()
    {
        if (PlatformAnchor is null || GroundAnchor is null || Collider is null)
            yield return "needs a PlatformAnchor, a GroundAnchor and a Collider";
    }
}
