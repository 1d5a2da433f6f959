/*
 * Puts the game's own battle behind ICrowd, so that the script that drives PlainCrowd can drive it
 * too. The class keeps no state: calls go straight to the static GameController and
 * MovementController. All instances therefore share one battle, and making a new one starts it
 * over under any older instance.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Bench.Crowd;

/// <summary>The battle that the game plays.</summary>
public sealed class FastCrowd : ICrowd
{
    /// <summary>
    /// StartOver comes first, so that what an earlier battle left is gone before the new bridge and
    /// grid are assigned. The battle is enabled last, when both are in place.
    /// </summary>
    public FastCrowd(IGameControllerBridge driver, WorldPartitioner grid)
    {
        GameController.StartOver();
        GameController.AssignBridge(driver);
        GameController.AssignWorldPartitioner(grid);
        GameController.Enabled = true;
    }

    public GenerationalId SpawnUnit(UnitType type, int originalTeamId, int teamId, Vector3 position, Vector3 direction) =>
        GameController.SpawnUnit(type, originalTeamId, teamId, position, direction);

    public GenerationalId SpawnUnit(UnitDuplicateParameters parameters) => GameController.SpawnUnit(parameters);

    public void AddUnitToReusePool(GenerationalId id) => GameController.AddUnitToReusePool(id);

    public void KillUnit(GenerationalId id, DeathAnim deathAnim) => GameController.KillUnit(id, deathAnim);

    public void InflictDamageToUnit(GenerationalId id, int attackedByTeam, int damage, DamageSource source, DamageType type) =>
        GameController.InflictDamageToUnit(id, attackedByTeam, damage, source, type);

    public bool DespawnUnits(int team, int amount) => GameController.DespawnUnits(team, amount);

    public void MoveUnit(GenerationalId id, Vector3 position) => GameController.MoveUnit(id, position);

    /// <summary>
    /// The unit is looked up by its entity number alone, so the caller must pass the id of a living
    /// unit.
    /// </summary>
    public void Enrage(GenerationalId id, float strengthFactor, float speedFactor, float seconds) =>
        GameController.ApplyModifierToUnit(GameController.GetUnit(id.EntityId), new RageModifier(strengthFactor, speedFactor, seconds));

    /// <summary>
    /// As the base speed is not ignored, speed is a factor on it, like in PlainCrowd.
    /// </summary>
    public void BoostUnit(GenerationalId id, float speed, float seconds, Vector3 direction) =>
        MovementController.BoostUnit(id, speed, seconds, direction, MovementOpti.BoostSource.Turbo, ignoreUnitBaseSpeed: false);

    public GenerationalId RegisterGate(IGateBridge gate) => GameController.RegisterGate(gate);

    /// <summary>
    /// One flag fills two neighbouring parameters, as PlainCrowd also sets two properties from
    /// isDeathProtected. The last two are fixed at true, so a script cannot vary them.
    /// </summary>
    public GenerationalId RegisterObstacle(IObstacleBridge obstacle, bool isTarget, int life, bool isDeathProtected) =>
        GameController.RegisterObstacle(
            GenerationalId.Invalid,
            ObstacleType.Generic,
            obstacle,
            isDeathProtected,
            isDeathProtected,
            isTarget,
            life,
            true,
            true
        );

    public GenerationalId RegisterOpponent(int team, IOpponentBridge opponent) => GameController.RegisterOpponent(team, opponent);

    public GenerationalId RegisterPlayerLine(IPlayerLineBridge line) => GameController.RegisterPlayerLine(GenerationalId.Invalid, line);

    /// <summary>
    /// The ids of the two sides are filled in by reference and dropped here. Callers get only the
    /// pushable's own id, as from PlainCrowd.
    /// </summary>
    public GenerationalId RegisterPushable(IPushableBridge pushable)
    {
        GenerationalId ally = default,
            enemy = default;
        return GameController.RegisterPushable(ref ally, ref enemy, pushable);
    }

    public GenerationalId RegisterUnitGuide(IUnitGuideBridge guide) => GameController.RegisterUnitGuide(guide);

    public GenerationalId RegisterUnitTouchListener(IUnitTouchListener listener) => GameController.RegisterUnitTouchListener(listener);

    public void UnregisterGate(GenerationalId id) => GameController.UnregisterGate(id);

    public void UnregisterObstacle(GenerationalId id) => GameController.UnregisterObstacle(id);

    public void Tick(float deltaTime) => GameController.Tick(deltaTime);

    public UnitOpti GetUnit(int entityId) => GameController.GetUnit(entityId);

    public AttackableOpti GetAttackable(int entityId) => GameController.GetAttackable(entityId);

    /// <summary>
    /// Callers know only the entity number, so the id is built with generation 0.
    /// </summary>
    public MovementOpti GetMovement(int entityId) => MovementController.GetMovementComponent(new(entityId, 0));
}
