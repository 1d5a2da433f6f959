/*
 * Plays the part of gates, obstacles, opponents, player lines, pushables and guides through one
 * object, so a simulation can run against them without a scene. Calls from the simulation end in
 * delegates that the creator may set: Heard gets a line of text, while Copy, Touched and Guide
 * take or give real values. The only state that the calls themselves change is CurrentLife, which
 * damage lowers.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Bench.Crowd;

/// <summary>A level element of any kind, without a scene: it tells a listener what it hears.</summary>
public sealed class StageElement(IGeoTriggerBridge trigger, Vector3 position = default)
    : IGateBridge,
        IObstacleBridge,
        IOpponentBridge,
        IPlayerLineBridge,
        IPushableBridge,
        IUnitGuideBridge,
        IUnitTouchListener
{
    public IGeoTriggerBridge Trigger { get; } = trigger;
    public IGeoTriggerBridge AllyTrigger => Trigger;
    /// <summary>
    /// Both teams share the constructor's trigger unless an initializer gives the enemy another
    /// one.
    /// </summary>
    public IGeoTriggerBridge EnemyTrigger { get; init; } = trigger;
    public Vector3 Position { get; } = position;
    public int DefaultMaxLife { get; init; } = 1000;
    /// <summary>
    /// Starts at 1000 whatever DefaultMaxLife is, so an element with another life needs both set.
    /// </summary>
    public int CurrentLife { get; set; } = 1000;
    public bool CanBeDamaged => true;
    public bool IsDeathProtected { get; init; }
    public bool IsRegistered { get; set; } = true;

    public Action<string> Heard { get; init; } = static _ => { };
    /// <summary>
    /// The default hands the parameters back by Recycle. A delegate put in its place takes over
    /// that duty.
    /// </summary>
    public Action<UnitDuplicateParameters> Copy { get; init; } = static p => p.Recycle();
    public Action<UnitOpti> Touched { get; init; } = static _ => { };
    public Func<(Vector3 Direction, GenerationalId Target)> Guide { get; init; } = static () => default;

    public void OnUnitTouch(UnitDuplicateParameters parameters) => Copy(parameters);

    public void CancelSpawning(int teamId) => Heard($"cancel {teamId}");

    public void CancelSpawning() => Heard("cancel all");

    /// <summary>
    /// True means that no life is left. There is no floor: 1000 less 1200 leaves -200 and gives
    /// true.
    /// </summary>
    public bool TakeDamageFromGameController(int damage)
    {
        Heard($"takes {damage}");
        CurrentLife -= damage;
        return CurrentLife <= 0;
    }

    public bool TakeDamageFromGameController(int attackedByTeamId, int damage, DamageSource damageSource)
    {
        Heard($"takes {damage} by {damageSource} of {attackedByTeamId}");
        CurrentLife -= damage;
        return CurrentLife <= 0;
    }

    public void ShowDeathEffect(Vector3 deathPosition) => Heard($"death at {deathPosition}");

    public void OnUnitTouch() => Heard("crossed");

    public void SetUnitsPower(int totalAllyPower, int totalEnemyPower) => Heard($"pushed {totalAllyPower} {totalEnemyPower}");

    /// <summary>
    /// Without a Guide of its own, the element answers with a zero direction and the default id.
    /// </summary>
    public void OnUnitTouched(int teamId, out Vector3 direction, out GenerationalId targetEntityId) => (direction, targetEntityId) = Guide();

    public void OnUnitTouch(UnitOpti unit) => Touched(unit);
}
