namespace Tumbrix.Battle;

/// <summary>The door of a platform: closed while the platform is away from the ground.</summary>
public sealed class TransporterDoor : Component
{
    private Door m_Door = null!;
    private bool m_IsClosed;

    public void SetDoor(bool closed)
    {
        if (closed == m_IsClosed)
            return;
        m_IsClosed = closed;
        m_Door.MoveTo(closed ? 1 : 0, 0.25f, Ease.OutQuad);
    }

    protected override void Build(Builder b) => b.Use(out m_Door);
}
