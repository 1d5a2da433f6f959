/*
 * Spawns, damages and removes units, and queues the damage and death of structures. SpawnUnit
 * takes an index from the reuse queue or a new one and fills that index in the parallel arrays for
 * units, attackables, scalers, contacts and movement. InflictDamage and KillUnit leave a dead unit
 * in place and queue it; ComputeEntityDeath later hands it to RemoveUnit, which takes it out of
 * the sets and starts its death animation. The index is free again after AddUnitToReusePool, so
 * s_SlotUses goes from Alive through Dying and AwaitsReturn to NoUnit. Changes raise s_Version, by
 * which a running walk notices them.
 */
using System.Runtime.InteropServices;

namespace Tumbrix.Simulation;

/// <summary>How units come, take damage and go.</summary>
public static partial class GameController
{
    /// <summary>
    /// Units stay in their sets and slots until the death pass empties this queue, so a walk in
    /// progress does not lose entries to a kill.
    /// </summary>
    private static readonly Queue<DeathData> s_DeadUnits = new();

    private readonly record struct DeathData(GenerationalId Id, DeathAnim DeathAnim);

    /// <summary>Creates a unit, also while the world is off. The direction counts for the player's units; enemies run where the driver says.</summary>
    /// <returns>An invalid id when the driver has no such unit.</returns>
    public static GenerationalId SpawnUnit(UnitType type, int originalTeamId, int teamId, Vector3 position, Vector3 direction)
    {
        // Both lookups come before any slot is touched, so a failed spawn leaves the world
        // unchanged and uses up no index.
        var data = s_Bridge?.GetUnitData(originalTeamId, type);
        var bridge = data is null ? null : s_Bridge!.SpawnUnit(type, originalTeamId, teamId);
        if (bridge is null)
        {
            WorldLog.Error(
                $"Cannot create a unit of type {type} for team {originalTeamId}: {(data is null ? "no round is prepared" : "there is no scene object for it")}"
            );
            return GenerationalId.Invalid;
        }

        var id = s_EntityIdsToReuse.TryDequeue(out var reused) ? reused : NewId();
        // An id held from the index's former unit must not match the new one. A reused id of
        // generation 3 becomes 4, and calls that still carry 3 are turned away.
        id.Generation++;
        int index = id.EntityId;
        bool isAlly = teamId == 0;

        (isAlly ? s_AllyUnits : s_EnemyUnits).Add(id);
        s_AllUnits.Add(id);
        // A team not seen before gets an entry of zero, which is then raised in place.
        CollectionsMarshal.GetValueRefOrAddDefault(s_AliveUnitCountPerTeam, teamId, out _)++;
        s_SlotUses[index] = SlotUse.Alive;
        // The exclusive end for walks over the slots, such as modifiers and scaling. It has to
        // cover the highest index in use.
        s_UnitsEnd = Math.Max(s_UnitsEnd, index + 1);
        s_Version++;

        // The slot's modifier list is kept for the next unit to save an allocation.
        s_Units[index] = new(id, s_Units[index].Modifiers ?? new(capacity: 2))
        {
            Position = position,
            CameFrom = position.xz(),
            Bridge = bridge,
            Type = type,
            TeamId = teamId,
            OriginalTeamId = originalTeamId,
            DamageSource = data!.DamageSource,
            DetectionRadius = data.DetectionRadius,
            DetectionRadiusSqr = data.DetectionRadius * data.DetectionRadius,
            TriggerCollisionRadius = data.ColliderScale * data.InitialScale,
            AttackRadiusMultiplier = data.AttackRadiusMultiplier,
            AttackRadius = data.InitialScale * data.AttackRadiusMultiplier,
            DefaultDamageToUnits = data.DamageToUnits,
            DamageToUnits = data.DamageToUnits,
            DefaultDamageToStructures = data.DamageToStructures,
            DamageToStructures = data.DamageToStructures,
            DefaultSpecialDamageToStructures = data.SpecialDamageToStructures,
            SpecialDamageToStructures = data.SpecialDamageToStructures,
            DefaultPushPower = data.PushPower,
            PushPower = data.PushPower,
            Multiplicable = data.Multiplicable,
            CanBeEatenByBlob = data.CanBeEatenByBlob,
        };
        s_Attackables[index] = new(id)
        {
            DefaultMaxLife = data.DefaultMaxLife,
            CurrentLife = data.DefaultMaxLife,
            CanBeDamaged = true,
            IsLinkedToUnit = true,
            DamageModifiersBySource = data.DamageModifiers,
        };
        // Without a scaler the slot's id stays invalid, as RemoveUnit left it, and
        // ComputeUnitScale passes it over.
        if (data.UseScaler)
            s_Scalers[index] = new()
            {
                Id = id,
                Scale = data.InitialScale,
                DefaultScale = data.InitialScale,
                ScalerMinScale = data.ScalerMinScale,
            };
        (s_Touched[index] ??= new(capacity: 8)).Clear();
        // The shape of a champion that had the index before may still be there.
        RemoveTriggers(index);
        // The grid holds enemies alone, since the player's units search it for opponents.
        // RemoveUnit has to make the same distinction.
        if (!isAlly)
            s_WorldPartitioner?.AddAttackable(index, position);

        // The component must exist before At(index) is asked for it.
        MovementController.AddMovementComponent(id);
        ref MovementOpti movement = ref MovementController.At(index);
        movement.Position = position;
        movement.BaseSpeed = movement.DefaultBaseSpeed = data.Speed;
        movement.ShouldTarget = isAlly;
        movement.DefaultDirection = isAlly ? direction : s_Bridge!.EnemyUnitDirection;
        movement.StopWhenAttacked = data.StopWhenAttacked;
        movement.ShootBoostSpeed = data.BoostSpeed;
        movement.ShootBoostDuration = data.BoostDuration;

        // The scene object is told last, when the slots are filled, so whatever it looks up by the
        // id is already there.
        bridge.Place(position, s_Bridge!.GetLayer(teamId, type), data.ColliderScale);
        bridge.SetScale(data.InitialScale);
        bridge.SetComponents(id, data);
        return id;
    }

    /// <summary>Creates a copy of a unit as it was when it touched a gate.</summary>
    public static GenerationalId SpawnUnit(UnitDuplicateParameters parameters)
    {
        // The plain spawn sets the driver's values first; the parent's current ones then replace
        // them. An invalid id means nothing was created, so it is passed on before a slot is read.
        var id = SpawnUnit(parameters.UnitType, parameters.OriginalUnitTeam, parameters.UnitTeam, parameters.Position, parameters.Direction);
        if (!id.IsValid())
            return id;
        int index = id.EntityId;
        var bridge = s_Units[index].Bridge!;
        bridge.OnMultiplied();

        ref UnitOpti unit = ref s_Units[index];
        unit.DefaultDamageToUnits = parameters.DefaultDamageToUnits;
        unit.DamageToUnits = parameters.DamageToUnits;
        unit.DefaultDamageToStructures = parameters.DefaultDamageToStructures;
        unit.DamageToStructures = parameters.DamageToStructures;
        unit.SpecialDamageToStructures = parameters.SpecialDamageToStructures;
        unit.DefaultPushPower = parameters.DefaultPushPower;
        unit.PushPower = parameters.PushPower;

        s_Attackables[index].DefaultMaxLife = parameters.MaxLife;
        s_Attackables[index].CurrentLife = parameters.CurrentLife;

        ref MovementOpti movement = ref MovementController.At(index);
        movement.DefaultDirection = parameters.DefaultDirection;
        // Added to the speed that the spawn just set, not written over it: a base of 5 with 2
        // added gives 7.
        movement.BaseSpeed += parameters.AddedSpeed;
        movement.Boosts.AddRange(parameters.Boosts);

        s_Touched[index]!.AddRange(parameters.Collisions);
        foreach (var applied in parameters.AppliedModifiers)
        {
            // Clones go straight into the list rather than through ApplyModifierToUnit, so there
            // is no search for a present one and it also works while the world is off. The scene
            // object is told of each.
            var modifier = applied.Clone(id);
            s_Units[index].Modifiers.Add(modifier);
            bridge.OnModifierApplied(modifier.ModifierType);
        }
        return id;
    }

    /// <summary>The scene object of a dead unit is free again, and with it the unit's index. Ids that the world doesn't wait for are ignored.</summary>
    public static void AddUnitToReusePool(GenerationalId entityId)
    {
        int index = entityId.EntityId;
        // The unsigned comparison refuses negative and too large indexes in one test. The stored
        // id was already invalidated by the removal, so just the generations are compared.
        if ((uint)index >= (uint)s_SlotUses.Length || s_Units[index].Id.Generation != entityId.Generation)
            return;
        // The scene object came back while RemoveUnit is still inside Die. Freeing the index now
        // would let a spawn take a slot that is still being cleared, so the return is noted and
        // RemoveUnit completes it.
        if (s_SlotUses[index] == SlotUse.Dying)
            s_SlotUses[index] = SlotUse.ReturnedEarly;
        if (s_SlotUses[index] != SlotUse.AwaitsReturn)
            return;
        // Leaving AwaitsReturn makes a second return of the same id do nothing, so the index
        // cannot enter the queue twice.
        s_SlotUses[index] = SlotUse.NoUnit;
        s_EntityIdsToReuse.Enqueue(entityId);
    }

    /// <summary>Kills a unit, also while the world is off. Nothing happens to a unit that is gone.</summary>
    public static void KillUnit(GenerationalId unitId, DeathAnim deathAnim)
    {
        if (!IsUnit(unitId))
            return;
        // Zero life without protection makes the unit doomed at once: fights and despawns pass
        // over it although it is still in the sets. The attack listener is not called.
        s_Attackables[unitId.EntityId].CurrentLife = 0;
        s_Attackables[unitId.EntityId].IsDeathProtected = false;
        s_DeadUnits.Enqueue(new(unitId, deathAnim));
        s_Version++;
    }

    /// <summary>
    /// Accepts the id of any attackable, not just a unit's. A stale id, or a world that is off,
    /// makes it do nothing.
    /// </summary>
    public static void InflictDamageToUnit(
        GenerationalId unitAttackableId,
        int attackedByTeam,
        int damage,
        DamageSource damageSource,
        DamageType damageType
    )
    {
        if (Enabled && ExistsAttackable(unitAttackableId))
            InflictDamage(unitAttackableId.EntityId, attackedByTeam, damage, damageSource, damageType);
    }

    /// <summary>The unit ran into something that takes units.</summary>
    public static void SpendUnit(GenerationalId unitId, int byTeam)
    {
        if (Enabled && IsUnit(unitId))
            Spend(unitId.EntityId, byTeam);
    }

    /// <summary>Removes living units of a team at once.</summary>
    /// <returns>Whether none is left.</returns>
    public static bool DespawnUnits(int teamToDespawn, int amountToDespawn)
    {
        int index = 0;
        for (int queued = 0; queued < amountToDespawn && index < s_UnitsEnd; index++)
        {
            // A doomed unit is already in the queue; a second entry would reach RemoveUnit after
            // the unit is gone and log an error. It does not count towards the amount either.
            if (!s_Units[index].Id.IsValid() || s_Units[index].TeamId != teamToDespawn || IsDoomed(index))
                continue;
            s_DeadUnits.Enqueue(new(s_Units[index].Id, DeathAnim.Disappear));
            queued++;
        }
        bool isNoneLeft = index >= s_UnitsEnd;
        // Gates are stopped before the removal, so that they don't bring in further units of the
        // team afterwards.
        for (int i = 0; i < s_Gates.Count; i++)
            s_Gates[i].Bridge.CancelSpawning(teamToDespawn);
        // Runs the whole death pass, so units and structures that were already waiting may go now
        // too, not just those queued here.
        ComputeEntityDeath();
        return isNoneLeft;
    }

    public static void DespawnUnitsInstantly(int teamToDespawn) => DespawnUnits(teamToDespawn, int.MaxValue);

    public static void DespawnAllUnitsInstantly()
    {
        for (int index = 0; index < s_UnitsEnd; index++)
        {
            if (s_Units[index].Id.IsValid() && !IsDoomed(index))
                s_DeadUnits.Enqueue(new(s_Units[index].Id, DeathAnim.Instant));
        }
        for (int i = 0; i < s_Gates.Count; i++)
            s_Gates[i].Bridge.CancelSpawning();
        ComputeEntityDeath();
    }

    public static void DEBUG_KILL_ALL_OPPONENTS()
    {
        if (!Enabled)
            return;
        // Damage to a structure is just queued, so s_Opponents does not shrink during this walk.
        // They leave in a later tick.
        for (int i = 0; i < s_Opponents.Count; i++)
            KillStructure(s_Opponents[i].Id.EntityId);
    }

    public static void DEBUG_KILL_ONE_OPPONENT()
    {
        if (Enabled && s_Opponents.Count > 0)
            KillStructure(s_Opponents[0].Id.EntityId);
    }

    /// <summary>When a chunk starts, the last one must have left nothing.</summary>
    public static void DEBUG_LOG_ERROR_IF_EXIST_GARBAGE_UNITS()
    {
        if (s_AllUnits.Count > 0)
        {
            WorldLog.Error("There are garbage units before starting a chunk. Probably it will cause problems");
            DespawnAllUnitsInstantly();
        }
        if (HasContacts())
        {
            WorldLog.Error("There are garbage collisions before starting a chunk. Probably it will cause problems");
            ClearContacts();
        }
    }

    /// <summary>It leaves in the next death pass. One that is protected lives on without life.</summary>
    private static bool IsDoomed(int index) => s_Attackables[index] is { CurrentLife: <= 0, IsDeathProtected: false };

    /// <summary>
    /// Goes through the common damage rule instead of clearing the life, so that the level object
    /// is told of the blow.
    /// </summary>
    private static void KillStructure(int index) => InflictDamage(index, 0, s_Attackables[index].CurrentLife, DamageSource.Mob, DamageType.Normal);

    /// <summary>
    /// The one rule that every damage of the battle goes by. Who dies of it leaves the world in the next death pass.
    /// </summary>
    internal static void InflictDamage(int index, int attackedByTeam, int damage, DamageSource damageSource, DamageType damageType)
    {
        // Raised exactly once per call, before anything can return. ComputeEnemyAttacks expects
        // two per exchange and takes any other count as a sign that a listener changed the crowd.
        s_Version++;
        ref AttackableOpti attackable = ref s_Attackables[index];
        // A copy, because the listener below may change the slot before the id is queued.
        var id = attackable.Id;
        // A listener may have removed it since it was found.
        if (!id.IsValid())
            return;
        int amount = Num.Round(attackable.DamageModifiersBySource[damageSource] * damage);
        bool isKilled = false;
        // Something without a maximum life loses none and cannot die here. Asking for life above
        // zero also lets a single blow kill: from 10, a hit of 15 leaves -5 and queues the death,
        // and the next hit changes nothing.
        if (attackable.DefaultMaxLife > 0 && attackable.CurrentLife > 0)
        {
            attackable.CurrentLife -= amount;
            isKilled = attackable.CurrentLife <= 0 && !attackable.IsDeathProtected;
        }
        if (!attackable.IsLinkedToUnit)
        {
            if (isKilled)
                s_DeadStructures.Enqueue(id);
            // Queued even when no life was lost. ComputeEntityDeath holds a dead structure back
            // until its events have been told.
            s_DamageEvents.Enqueue(new(index, attackedByTeam, amount, damageSource));
            return;
        }
        MovementController.At(index).IsBeingAttacked = true;
        try
        {
            s_Units[index].Bridge!.OnAttacked(amount, damageSource, damageType, attackedByTeam);
        }
        finally
        {
            // Even when the listener fails: a unit without life that nobody removes would walk on for ever.
            if (isKilled)
                s_DeadUnits.Enqueue(new(id, DeathAnim.Normal));
        }
    }

    private static void RemoveUnit(DeathData death)
    {
        int index = death.Id.EntityId;
        if (!IsUnit(death.Id))
        {
            WorldLog.Error($"trying to despawn an unregisterd unit {index}");
            return;
        }
        ref UnitOpti unit = ref s_Units[index];
        // Team and scene object are read before the slot is given up, as both are still needed
        // below.
        int teamId = unit.TeamId;
        var bridge = unit.Bridge;
        s_Version++;
        s_AliveUnitCountPerTeam[teamId]--;
        // From here on IsUnit refuses the id, so a listener called by Die cannot kill the unit
        // again. The sets are therefore searched with death.Id, which is still valid.
        unit.Id.Invalidate();
        s_AllUnits.Remove(death.Id);
        (teamId == 0 ? s_AllyUnits : s_EnemyUnits).Remove(death.Id);
        s_Scalers[index].Id.Invalidate();
        // InflictDamage checks this id, so late hits on the index are dropped.
        s_Attackables[index].Id.Invalidate();
        // A unit that was pushed off the grid is in no cell any more.
        if (teamId != 0 && s_WorldPartitioner?.Contains(index) == true)
            s_WorldPartitioner.RemoveAttackable(index, unit.Position);
        s_Touched[index]!.Clear();
        // Must be set before Die, which may return the scene object at once; AddUnitToReusePool
        // recognises that case by this state.
        s_SlotUses[index] = SlotUse.Dying;
        try
        {
            if (bridge?.Exists == true)
                bridge.Die(death.DeathAnim);
            else
            {
                WorldLog.Error($"The unit {index} does not have bridge to kill");
                // There is no scene object that could report back, so the index counts as
                // returned. Otherwise it would wait for ever.
                s_SlotUses[index] = SlotUse.ReturnedEarly;
            }
        }
        finally
        {
            // Done even when Die throws, or the slot would keep its movement and modifiers and
            // stay in Dying.
            MovementController.RemoveMovementComponent(death.Id);
            UnitModifier.RecycleAll(s_Units[index].Modifiers);
            bool isReturned = s_SlotUses[index] == SlotUse.ReturnedEarly;
            // AddUnitToReusePool frees an index from this state alone, so an early return passes
            // through it too. Without one, the slot waits here until the scene object is handed
            // back.
            s_SlotUses[index] = SlotUse.AwaitsReturn;
            if (isReturned)
                AddUnitToReusePool(death.Id);
        }
    }
}
