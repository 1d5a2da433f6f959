/*
 * Links an EnemyUnitGuide to the simulation world: Init stores it and calls Register, updates push
 * the rectangle while registered, and a touch asks the guide for a direction and a target.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

public sealed class UnitGuideBridge : ElementBridge, IUnitGuideBridge
{
    public GeoRectangleTrigger? RectangleTrigger;

    private EnemyUnitGuide? m_EnemyUnitGuide;

    public IGeoTriggerBridge? Trigger => RectangleTrigger;

    /// <summary>
    /// Both are needed: OnUnitTouched calls the guide without a null check, and the rectangle is
    /// the trigger that updates push.
    /// </summary>
    protected override bool CanRegister => m_EnemyUnitGuide is not null && RectangleTrigger is not null;

    public void Init(EnemyUnitGuide enemyUnitGuide)
    {
        m_EnemyUnitGuide = enemyUnitGuide;
        // The result is dropped, as the other methods use the rectangle field directly.
        OnlyTrigger("EnemyUnitGuide", RectangleTrigger);
        Register();
    }

    public void SetActive(bool active) => RectangleTrigger!.SetActive(active);

    public void OnUnitTouched(int teamId, out Vector3 direction, out GenerationalId targetEntityId) =>
        m_EnemyUnitGuide!.OnUnitTouched(teamId, out direction, out targetEntityId);

    protected override GenerationalId AddToWorld() => GameController.RegisterUnitGuide(this);

    protected override void RemoveFromWorld() => GameController.UnregisterUnitGuide(EntityId);

    protected override void OnUpdate()
    {
        if (IsRegistered)
            Push(RectangleTrigger, EntityId);
    }
}
