using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The side of a platform. While there are too many units, those that touch it are lost.</summary>
public sealed class PlatformEdge : Component, IChunkElement
{
    public float Length = 40;

    [Inject] private GameControllerBridge m_GameControllerBridge = null!;

    private UnitTouchBridge m_Bridge = null!;

    protected override void Build(Builder b) => b
        .With<GeoRectangleTrigger>(out var area, a => { a.Width = Length; a.Height = 0.2f; a.CanInteractWithAlly = a.CanInteractWithEnemy = true; })
        .With(out m_Bridge, bridge => bridge.Trigger = area);

    public void ActivateInChunk(bool activate) => m_Bridge.ActivateInChunk(activate);

    protected override void OnCreate()
    {
        m_Bridge.ActivateInChunk(false);
        m_Bridge.Init(OnUnitTouch);
    }

    private void OnUnitTouch(UnitOpti unit)
    {
        if (m_GameControllerBridge.ShouldLimitUnits && GameController.GetAttackable(unit.Id.EntityId).CurrentLife > 0) GameController.KillUnit(unit.Id, DeathAnim.Instant);
    }
}
