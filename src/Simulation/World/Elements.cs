/*
 * Ties the id an element gets at registration to the bridge or listener through which the
 * simulation calls it back.
 */
namespace Tumbrix.Simulation;

internal sealed record GateOpti(GenerationalId Id, IGateBridge Bridge);

internal sealed record OpponentOpti(GenerationalId Id, IOpponentBridge Bridge, int TeamId);

internal sealed record UnitGuideOpti(GenerationalId Id, IUnitGuideBridge Bridge);

internal sealed record UnitTouchListenerOpti(GenerationalId Id, IUnitTouchListener Listener);

internal sealed record PlayerLineOpti(GenerationalId Id, IPlayerLineBridge Bridge)
{
    /// <summary>A unit died on the line in this tick.</summary>
    public bool IsTouched;
}

internal sealed record PushableOpti(
    GenerationalId Id,
    GenerationalId AllyTriggerEntityId,
    GenerationalId EnemyTriggerEntityId,
    IPushableBridge Bridge
)
{
    /// <summary>
    /// Sums of one tick: zeroed and refilled from the contacts before the bridge is told.
    /// </summary>
    public int AllyPower;
    public int EnemyPower;
}
