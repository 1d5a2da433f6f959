using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>A shape on the ground that units touch. It follows its node; its owner tells the world of every change.</summary>
public abstract class GeoTrigger : Component, IGeoTriggerBridge
{
    protected const float SqrMoved = 1e-10f;

    private bool m_IsFresh;

    public bool CanInteractWithAlly { get; set; }

    public bool CanInteractWithEnemy { get; set; }

    public bool IsActive { get; private set; } = true;

    /// <summary>The shape or its state changed since the owner last told the world.</summary>
    public bool HasBeenUpdated { get; private set; }

    public GeometryCollision.ICollider Shape
    {
        get
        {
            if (!m_IsFresh)
                Refresh();
            return Data;
        }
    }

    protected abstract GeometryCollision.ICollider Data { get; }

    public void SetActive(bool active)
    {
        if (active == IsActive)
            return;
        IsActive = active;
        HasBeenUpdated = true;
        if (active)
            Refresh();
    }

    /// <summary>Answers whether there was a change, and forgets it.</summary>
    public bool TakeUpdate()
    {
        bool updated = HasBeenUpdated;
        HasBeenUpdated = false;
        return updated;
    }

    protected override void OnStart() => Refresh();

    protected override void OnUpdate() => Refresh();

    /// <summary>Recomputes the world shape; answers whether it moved.</summary>
    protected abstract bool Follow(Vector2 position, Vector2 forward, Vector2 right);

    private void Refresh()
    {
        m_IsFresh = true;
        if (!Follow(Ground(Position), Ground(Forward), Ground(Right)))
            return;
        HasBeenUpdated = true;
        if (!CanInteractWithAlly && !CanInteractWithEnemy)
            Log.Error($"Invalid non interactive {GetType().Name}", this);
    }

    private static Vector2 Ground(Vector3 v) => new(v.X, v.Z);
}
