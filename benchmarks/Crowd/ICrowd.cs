/*
 * Names the calls through which one script can drive either battle: spawn and move units, register
 * what they run into, tick, and read the state back. Both versions must take the same calls in the
 * same order for their results to be comparable.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Bench.Crowd;

/// <summary>What a script of calls needs of a battle, so that it can play the same one in two versions.</summary>
public interface ICrowd
{
    GenerationalId SpawnUnit(UnitType type, int originalTeamId, int teamId, Vector3 position, Vector3 direction);

    GenerationalId SpawnUnit(UnitDuplicateParameters parameters);

    /// <summary>
    /// Death alone does not free an id. The caller hands it back here, once, before a later spawn
    /// may take it.
    /// </summary>
    void AddUnitToReusePool(GenerationalId id);

    void KillUnit(GenerationalId id, DeathAnim deathAnim);

    void InflictDamageToUnit(GenerationalId id, int attackedByTeam, int damage, DamageSource source, DamageType type);

    bool DespawnUnits(int team, int amount);

    void MoveUnit(GenerationalId id, Vector3 position);

    void Enrage(GenerationalId id, float strengthFactor, float speedFactor, float seconds);

    void BoostUnit(GenerationalId id, float speed, float seconds, Vector3 direction);

    GenerationalId RegisterGate(IGateBridge gate);

    GenerationalId RegisterObstacle(IObstacleBridge obstacle, bool isTarget, int life, bool isDeathProtected);

    GenerationalId RegisterOpponent(int team, IOpponentBridge opponent);

    GenerationalId RegisterPlayerLine(IPlayerLineBridge line);

    GenerationalId RegisterPushable(IPushableBridge pushable);

    GenerationalId RegisterUnitGuide(IUnitGuideBridge guide);

    GenerationalId RegisterUnitTouchListener(IUnitTouchListener listener);

    void UnregisterGate(GenerationalId id);

    void UnregisterObstacle(GenerationalId id);

    void Tick(float deltaTime);

    /// <summary>
    /// Takes the bare entity number, which later units can share, so compare the Id of the result
    /// where the generation matters.
    /// </summary>
    UnitOpti GetUnit(int entityId);

    AttackableOpti GetAttackable(int entityId);

    MovementOpti GetMovement(int entityId);
}
