/*
 * Lets an element hear of unit touches through a callback: Init stores it and calls Register, the
 * trigger is pushed while registered, and OnUnitTouch passes each unit to the callback.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The bridge of an element that only wants to hear of units: portals, pads, edges, towers.</summary>
public sealed class UnitTouchBridge : ElementBridge, IUnitTouchListener
{
    public GeoTrigger Trigger = null!;

    private Action<UnitOpti>? m_Touched;

    /// <summary>
    /// Implemented explicitly because the public field already takes this name, with the concrete
    /// type.
    /// </summary>
    IGeoTriggerBridge IUnitTouchListener.Trigger => Trigger;

    protected override bool CanRegister => m_Touched is not null;

    public void Init(Action<UnitOpti> touched)
    {
        m_Touched = touched;
        Register();
    }

    public void OnUnitTouch(UnitOpti unit) => m_Touched!(unit);

    protected override GenerationalId AddToWorld() => GameController.RegisterUnitTouchListener(this);

    protected override void RemoveFromWorld() => GameController.UnRegisterUnitTouchListener(EntityId);

    protected override void OnUpdate()
    {
        if (IsRegistered)
            Push(Trigger, EntityId);
    }
}
