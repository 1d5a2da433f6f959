/*
 * Links a Pushable to the simulation world through two rectangles, one for allies and one for
 * enemies. Init takes both from the pushable and calls Register, and SetUnitsPower writes the
 * power of each side back to it. While registered, each update pushes both triggers.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

public sealed class PushableBridge : ElementBridge, IPushableBridge
{
    /// <summary>
    /// RegisterPushable gets these by reference. They name the two triggers in updates, whereas
    /// EntityId names the whole pushable when it is unregistered.
    /// </summary>
    private GenerationalId m_AllyTriggerId = GenerationalId.Invalid,
        m_EnemyTriggerId = GenerationalId.Invalid;
    private GeoRectangleTrigger? m_AllyTrigger,
        m_EnemyTrigger;
    private Pushable? m_Pushable;

    public IGeoTriggerBridge AllyTrigger => m_AllyTrigger!;

    public IGeoTriggerBridge EnemyTrigger => m_EnemyTrigger!;

    protected override bool CanRegister
    {
        get
        {
            // Before Init it is merely too early, so this answers false without the error that
            // missing triggers cause.
            if (m_Pushable is null)
                return false;
            if (m_AllyTrigger is not null && m_EnemyTrigger is not null)
                return true;
            Log.Error("The Pushable has missing Triggers", this);
            return false;
        }
    }

    public void Init(Pushable pushable)
    {
        m_Pushable = pushable;
        m_AllyTrigger = pushable.AllyTriggerArea;
        m_EnemyTrigger = pushable.EnemyTriggerArea;
        Register();
    }

    public void SetUnitsPower(int totalAllyPower, int totalEnemyPower)
    {
        m_Pushable!.AllyPower = totalAllyPower;
        m_Pushable.EnemyPower = totalEnemyPower;
    }

    protected override GenerationalId AddToWorld() => GameController.RegisterPushable(ref m_AllyTriggerId, ref m_EnemyTriggerId, this);

    protected override void RemoveFromWorld() => GameController.UnregisterPushable(EntityId);

    protected override void OnUpdate()
    {
        if (!IsRegistered)
            return;
        Push(m_AllyTrigger, m_AllyTriggerId);
        Push(m_EnemyTrigger, m_EnemyTriggerId);
    }
}
