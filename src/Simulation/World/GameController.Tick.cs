using System.Runtime.InteropServices;

namespace Tumbrix.Simulation;

/// <summary>One step of the battle.</summary>
public static partial class GameController
{
    private static readonly Queue<DamageEvent> s_DamageEvents = new();
    private static readonly Queue<GenerationalId> s_DeadStructures = new();
    private static readonly HashSet<int> s_ToldDead = [];
    private static readonly HashSet<int> s_LimitedUnits = [];

    /// <summary>Where in the set of the player's units the next tick goes on to give them targets.</summary>
    private static int s_AllyTargetingFirstIndex;

    /// <summary>Raised by every change to units, so that a walk notices what a callback did behind its back.</summary>
    private static int s_Version;

    /// <summary>Damage to a structure that its level object has not heard of yet.</summary>
    private readonly record struct DamageEvent(int EntityId, int AttackedByTeamId, int Damage, DamageSource DamageSource);

    /// <summary>
    /// Advances the battle. The order of the stages, and the order inside each, decide who lives:
    /// the same calls must give the same battle on every machine.
    /// </summary>
    /// <param name="deltaTime">Game time since the last tick.</param>
    public static void Tick(float deltaTime)
    {
        if (!Enabled)
            return;
        // What was hit between two ticks is told and removed before the crowd moves on.
        ComputeAttackableDamageTakenEvents();
        ComputeEntityDeath();

        LimitUnits();
        UpdateAttackableModifiers(deltaTime);
        ComputeUnitsUnitsAttacks();
        try
        {
            ComputeCollisionUnits();
            ComputeCollisionResults();
            ComputePushableCollisionResults();
        }
        finally
        {
            ClearContacts();
        }
        ComputeAttackableDamageTakenEvents();
        ComputeEntityDeath();
        ComputePlayerLineCheck();
        ComputeUpdateTarget();
        ComputeAllyUnitsTargeting();
        MovementController.ComputeUnitsVelocity();
        ComputeUnitScale();
    }

    private static void LimitUnits()
    {
        int over = Math.Min(GetUnitCount(0) + GetUnitCount(1) + GetUnitCount(2) - Math.Max(0, UNITS_LIMIT), s_AllUnits.Count);
        for (; over > 0; over--)
        {
            int drawn = Rng.Int(0, s_AllUnits.Count);
            // Who was drawn already gives way to the next one.
            while (!s_LimitedUnits.Add(s_AllUnits[drawn].EntityId))
                drawn = (drawn + 1) % s_AllUnits.Count;
            var id = s_AllUnits[drawn];
            // A champion that is drawn lives, and one unit less dies.
            if (s_Units[id.EntityId].Type != UnitType.CHAMPION)
                KillUnit(id, DeathAnim.Instant);
        }
        s_LimitedUnits.Clear();
    }

    private static void UpdateAttackableModifiers(float deltaTime)
    {
        for (int index = 0; index < s_UnitsEnd; index++)
        {
            var modifiers = s_Units[index].Modifiers;
            if (modifiers is null || modifiers.Count == 0)
                continue;
            for (int i = 0; i < modifiers.Count; i++)
                modifiers[i].Update(deltaTime);
            for (int i = modifiers.Count - 1; i >= 0; i--)
            {
                // A listener may have ended the unit, and its list with it.
                if (i >= modifiers.Count || !modifiers[i].Finished)
                    continue;
                var modifier = modifiers[i];
                modifiers.RemoveAt(i);
                modifier.RemoveFromUnit();
                modifier.Recycle();
            }
        }
    }

    /// <summary>Tells the level objects what they took. A hit that one of them causes in turn is told in the next pass.</summary>
    private static void ComputeAttackableDamageTakenEvents()
    {
        s_ToldDead.Clear();
        for (int left = s_DamageEvents.Count; left > 0 && s_DamageEvents.TryDequeue(out var e); left--)
        {
            if (s_ToldDead.Contains(e.EntityId))
                continue;
            bool isKilled = s_Elements.GetValueOrDefault(e.EntityId) switch
            {
                ObstacleOpti obstacle => obstacle.Bridge.TakeDamageFromGameController(e.Damage),
                OpponentOpti opponent => opponent.Bridge.TakeDamageFromGameController(e.AttackedByTeamId, e.Damage, e.DamageSource),
                _ => false,
            };
            if (isKilled)
                s_ToldDead.Add(e.EntityId);
        }
    }

    private static void ComputeEntityDeath()
    {
        while (s_DeadUnits.TryDequeue(out var death))
            RemoveUnit(death);
        for (int left = s_DeadStructures.Count; left > 0 && s_DeadStructures.TryDequeue(out var id); left--)
        {
            // Its level object must hear of the last blow first: that is how it dies.
            if (HasUntoldDamage(id.EntityId))
                s_DeadStructures.Enqueue(id);
            // The death of another one may have protected it since.
            else if (!IsDoomed(id.EntityId))
                continue;
            else if (Element<ObstacleOpti>(id) is not null)
                UnregisterObstacle(id);
            else
                UnregisterOpponent(id);
        }
    }

    private static bool HasUntoldDamage(int entityId)
    {
        foreach (var e in s_DamageEvents)
        {
            if (e.EntityId == entityId)
                return true;
        }
        return false;
    }

    private static void ComputePlayerLineCheck()
    {
        for (int i = 0; i < s_PlayerLines.Count; i++)
        {
            var line = s_PlayerLines[i];
            if (!line.IsTouched)
                continue;
            line.IsTouched = false;
            line.Bridge.OnUnitTouch();
        }
    }

    private static void ComputeUpdateTarget()
    {
        foreach (var id in s_MovedTargets)
            MovementController.UpdateTargetPosition(id, s_Targets[FindTarget(id)].Position);
        foreach (var id in s_GoneTargets)
            MovementController.RemoveTarget(id);
        s_MovedTargets.Clear();
        s_GoneTargets.Clear();
    }

    /// <summary>The player's units take turns in looking for something to storm. Who finds no free way to it marches on.</summary>
    private static void ComputeAllyUnitsTargeting()
    {
        if (s_Targets.Count == 0)
            return;
        for (int examined = 0; examined < MAX_NUMBER_ALLY_ATTACK_PER_FRAME && s_AllyTargetingFirstIndex < s_AllyUnits.Count; examined++)
            FindTargetFor(s_AllyUnits[s_AllyTargetingFirstIndex++].EntityId);
        if (s_AllyTargetingFirstIndex >= s_AllyUnits.Count)
            s_AllyTargetingFirstIndex = 0;
    }

    private static void FindTargetFor(int ally)
    {
        ref MovementOpti movement = ref MovementController.At(ally);
        if (movement.HasTarget || !movement.ShouldTarget)
            return;
        float best = s_Units[ally].DetectionRadiusSqr;
        bool isFound = false;
        foreach (ref readonly TargetOpti target in CollectionsMarshal.AsSpan(s_Targets))
        {
            float distance = Distances.Sqr(target.Position, movement.Position);
            if ((isFound ? distance >= best : distance > best) || !s_Bridge!.IsWayFree(movement.Position, target.Position))
                continue;
            isFound = true;
            best = distance;
            movement.TargetEntityId = target.Id;
            movement.TargetPosition = target.Position;
        }
    }

    /// <summary>A wounded giant shrinks, and its reach with it.</summary>
    private static void ComputeUnitScale()
    {
        for (int index = 0; index < s_UnitsEnd; index++)
        {
            if (!s_Scalers[index].Id.IsValid())
                continue;
            ref ScalerOpti scaler = ref s_Scalers[index];
            ref AttackableOpti attackable = ref s_Attackables[index];
            float life = attackable.DefaultMaxLife > 0 ? Math.Clamp((float)attackable.CurrentLife / attackable.DefaultMaxLife, 0, 1) : 1;
            float scale = scaler.ScalerMinScale + (scaler.DefaultScale - scaler.ScalerMinScale) * life;
            s_Units[index].AttackRadius = scale * s_Units[index].AttackRadiusMultiplier;
            if (scale == scaler.Scale)
                continue;
            scaler.Scale = scale;
            s_Units[index].Bridge!.SetScale(scale);
        }
    }

    private static void ResetTick()
    {
        s_DamageEvents.Clear();
        s_DeadStructures.Clear();
        s_LimitedUnits.Clear();
        ClearContacts();
    }
}
