/*
 * Links a Gate to the simulation world. Init stores the gate, takes its trigger from the two
 * fields through OnlyTrigger and calls Register. While registered, each update hands the trigger
 * to Push, and touches or cancelled spawns go on to the gate, or nowhere if none is set.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

public sealed class GateBridge : ElementBridge, IGateBridge
{
    public GeoLineTrigger? LineTrigger;
    public GeoRectangleTrigger? RectangleTrigger;

    private GeoTrigger? m_Trigger;
    private Gate? m_Gate;

    public IGeoTriggerBridge? Trigger => m_Trigger;

    protected override bool CanRegister => m_Gate is not null;

    public void Init(Gate gate)
    {
        // Set before Register, since CanRegister is false as long as there is no gate.
        m_Gate = gate;
        m_Trigger = OnlyTrigger("Gate", LineTrigger, RectangleTrigger);
        Register();
    }

    public void SetActive(bool active) => m_Trigger?.SetActive(active);

    public void OnUnitTouch(UnitDuplicateParameters parameters) => m_Gate?.OnUnitTouch(parameters);

    public void CancelSpawning(int teamId) => m_Gate?.CancelSpawning(teamId);

    public void CancelSpawning() => m_Gate?.CancelSpawning();

    protected override GenerationalId AddToWorld() => GameController.RegisterGate(this);

    protected override void RemoveFromWorld() => GameController.UnregisterGate(EntityId);

    protected override void OnUpdate()
    {
        if (IsRegistered)
            Push(m_Trigger, EntityId);
    }
}
