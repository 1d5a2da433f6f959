using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>An element that uses up the units that run into it. It may be drawn for a spawn point, or stand in a chunk's file.</summary>
public abstract class SpawnableBase : Component, IChunkElement
{
    /// <summary>Metres that units can touch: across the road, and along it.</summary>
    public Vector2 Size = new(2.6f, 2);

    private UnitTouchBridge m_Bridge = null!;
    private GeoRectangleTrigger m_Trigger = null!;
    private bool m_IsActive;

    /// <summary>Its chunk is being played, and it is not used up.</summary>
    public bool IsInPlay => m_IsActive && m_Trigger.IsActive;

    protected GeoRectangleTrigger Trigger => m_Trigger;

    protected override void Build(Builder b) =>
        b.With(out m_Trigger, area =>
            {
                area.Height = Size.X;
                area.Width = Size.Y;
                area.CanInteractWithAlly = true;
            })
            .With(out m_Bridge, bridge => bridge.Trigger = m_Trigger);

    protected override void OnCreate()
    {
        m_Bridge.ActivateInChunk(m_IsActive);
        m_Bridge.Init(Touch);
    }

    /// <summary>A chunk that begins again, after a revive or for a further round, finds it as it was.</summary>
    public void ActivateInChunk(bool activate)
    {
        if (activate == m_IsActive)
            return;
        m_IsActive = activate;
        SetSpawnableState(activate);
        m_Bridge.ActivateInChunk(activate);
    }

    protected abstract void SetSpawnableState(bool isActive);

    protected abstract void OnUnitTouch(UnitOpti unit);

    /// <summary>The world tells of all who touched it in a tick, also when they or it have fallen meanwhile.</summary>
    private void Touch(UnitOpti unit)
    {
        if (m_Trigger.IsActive && GameController.GetAttackable(unit.Id) is { CurrentLife: > 0 })
            OnUnitTouch(unit);
    }
}
