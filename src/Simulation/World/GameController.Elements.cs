/*
 * Keeps the register of level elements. A Register method draws a new id, files a record under its
 * index and copies trigger, place and life from the bridge into the tables that the tick works on;
 * Unregister methods take them out. Later changes on the bridge do not arrive by themselves:
 * callers report them through methods such as UpdateTrigger and UpdateTargetPosition. An element's
 * trigger and life share its id, except that a pushable has two triggers with ids of their own.
 * s_Triggers, s_TriggerIndices and the three shape sets must agree, so they change only in
 * CreateTrigger, RemoveTriggers and ResetElements.
 */
using System.Runtime.InteropServices;

namespace Tumbrix.Simulation;

/// <summary>How level elements enter and leave the battle, and how their shapes and places are kept current.</summary>
public static partial class GameController
{
    /// <summary>All level elements by their index: an index names one entity only.</summary>
    private static readonly Dictionary<int, object> s_Elements = [];
    /// <summary>
    /// These lists hold the same records as s_Elements, by kind; Unregister takes a record out of
    /// both.
    /// </summary>
    private static readonly List<GateOpti> s_Gates = [];
    private static readonly List<OpponentOpti> s_Opponents = [];
    private static readonly List<PlayerLineOpti> s_PlayerLines = [];
    private static readonly List<PushableOpti> s_Pushables = [];

    /// <summary>In order of index, so that of two equally near ones the older wins.</summary>
    private static readonly List<TargetOpti> s_Targets = [];
    /// <summary>
    /// Each id stands here once, however often it moved, and leaves when the target is removed.
    /// </summary>
    private static readonly List<GenerationalId> s_MovedTargets = [];
    private static readonly List<GenerationalId> s_GoneTargets = [];

    /// <summary>
    /// Keyed by the index of the trigger's id, which allows one shape for each index.
    /// </summary>
    private static readonly Dictionary<int, TriggerOpti> s_Triggers = [];

    /// <summary>In order of index.</summary>
    private static readonly List<int> s_TriggerIndices = [];
    /// <summary>
    /// Apart by shape, because FindContacts searches one kind at a time and the order of contacts
    /// follows from it.
    /// </summary>
    private static readonly EntitySet s_LineTriggers = new(0x40),
        s_RectangleTriggers = new(0x40),
        s_CircleTriggers = new(0x40);

    public static GenerationalId RegisterGate(IGateBridge gateObject)
    {
        var gate = new GateOpti(NewId(), gateObject);
        s_Elements.Add(gate.Id.EntityId, gate);
        s_Gates.Add(gate);
        // Without a trigger the gate is registered but no unit can touch it.
        if (gateObject.Trigger is { } trigger)
            CreateTrigger(gate.Id, trigger);
        return gate.Id;
    }

    public static void UnregisterGate(GenerationalId id)
    {
        // A second call, or the id of another kind of element, changes nothing and is only logged.
        if (!Unregister(id, s_Gates))
            WorldLog.Error("GameController::UnregisterGate called with an already unregistered entityId");
    }

    /// <summary>An obstacle without life and death protection cannot be damaged: to touch it is to die.</summary>
    public static GenerationalId RegisterObstacle(
        GenerationalId id,
        ObstacleType obstacleType,
        IObstacleBridge obstacleObject,
        bool shouldReceiveSpecialDamageOnDeath,
        bool isDeathProtected,
        bool isTarget,
        int healthPoint,
        bool interactWithAlly,
        bool interactWithEnemy
    )
    {
        // Registering twice keeps the first record. Otherwise the id passed in is dropped for a
        // new one, so the caller must keep the result.
        if (Element<ObstacleOpti>(id) is not null)
        {
            WorldLog.Error("GameController::RegisterObstacle called with an already registered entityId");
            return id;
        }
        id = NewId();
        // Decides which way contacts go. Health 0 without protection gives false, and units that
        // touch it end up in Meet and are spent. Health 0 with protection gives true: the obstacle
        // starts at life 0 and is still fought in Attack.
        bool canBeDamaged = healthPoint > 0 || isDeathProtected;
        s_Elements.Add(
            id.EntityId,
            new ObstacleOpti(id, obstacleObject)
            {
                Type = obstacleType,
                CanBeDamaged = canBeDamaged,
                CanInteractWithAlly = interactWithAlly,
                CanInteractWithEnemy = interactWithEnemy,
                IsTarget = isTarget,
            }
        );
        // Entries are appended, so the order of s_Targets rests on new ids having rising indices.
        if (isTarget)
            s_Targets.Add(new(id) { Position = obstacleObject.Position, IsTargetForAlly = interactWithAlly });
        // The link picks both the queue and the radius: AttackRadius for what has life,
        // TriggerCollisionRadius for the rest.
        if (obstacleObject.Trigger is { } trigger)
            CreateTrigger(id, trigger, isLinkedToAttackable: canBeDamaged);
        if (canBeDamaged)
        {
            s_Attackables[id.EntityId] = new(id)
            {
                DefaultMaxLife = healthPoint,
                CurrentLife = healthPoint,
                CanBeDamaged = true,
                IsDeathProtected = isDeathProtected,
                IsLinkedToObstacle = true,
                ShouldReceiveSpecialDamageOnDeath = shouldReceiveSpecialDamageOnDeath,
                DamageModifiersBySource = DamageModifiers.One,
            };
        }
        return id;
    }

    /// <summary>
    /// Unlike a gate, an obstacle can also be a target and have life, so each table is cleared here
    /// by itself.
    /// </summary>
    public static void UnregisterObstacle(GenerationalId id)
    {
        if (Element<ObstacleOpti>(id) is null)
        {
            WorldLog.Error($"GameController::UnregisterObstacle called with a non existant entityId: {id.EntityId}");
            return;
        }
        s_Elements.Remove(id.EntityId);
        RemoveTarget(id);
        RemoveTriggers(id.EntityId);
        // Marks the life record as gone; contacts still queued ask ExistsAttackable before they
        // use it.
        s_Attackables[id.EntityId].Id.Invalidate();
    }

    /// <summary>
    /// Throws for an unknown id or another kind of element, so the caller must hold a registered
    /// obstacle.
    /// </summary>
    public static ObstacleOpti GetObstacle(GenerationalId id) =>
        Element<ObstacleOpti>(id) ?? throw new KeyNotFoundException($"No obstacle is registered as {id}.");

    public static GenerationalId RegisterOpponent(int teamId, IOpponentBridge opponentObject)
    {
        var opponent = new OpponentOpti(NewId(), opponentObject, teamId);
        var id = opponent.Id;
        s_Elements.Add(id.EntityId, opponent);
        s_Opponents.Add(opponent);
        // Open to allies as a target whatever teamId is; Attack sorts out units of the same team.
        s_Targets.Add(new(id) { Position = opponentObject.Position, IsTargetForAlly = true });
        if (opponentObject.Trigger is { } trigger)
            CreateTrigger(id, trigger, isLinkedToAttackable: true);
        // Life and flags are read from the bridge once, here.
        s_Attackables[id.EntityId] = new(id)
        {
            DefaultMaxLife = opponentObject.DefaultMaxLife,
            CurrentLife = opponentObject.CurrentLife,
            CanBeDamaged = opponentObject.CanBeDamaged,
            IsDeathProtected = opponentObject.IsDeathProtected,
            IsLinkedToOpponent = true,
            DamageModifiersBySource = DamageModifiers.One,
        };
        return id;
    }

    public static void UnregisterOpponent(GenerationalId id)
    {
        // Calling this again is harmless and not logged, and the bridge's flag is then left as it
        // is.
        if (Element<OpponentOpti>(id) is not { } opponent)
            return;
        // Takes out the record, the list entry and the trigger; target and life are not its
        // business and follow below.
        Unregister(id, s_Opponents);
        RemoveTarget(id);
        s_Attackables[id.EntityId].Id.Invalidate();
        opponent.Bridge.IsRegistered = false;
    }

    public static GenerationalId RegisterPlayerLine(GenerationalId id, IPlayerLineBridge playerLineObject)
    {
        // A line that is already registered keeps its id and trigger.
        if (Element<PlayerLineOpti>(id) is not null)
            return id;
        var line = new PlayerLineOpti(NewId(), playerLineObject);
        s_Elements.Add(line.Id.EntityId, line);
        s_PlayerLines.Add(line);
        // A player line catches passing units whatever its shape; other elements do so only with a
        // line.
        if (playerLineObject.Trigger is { } trigger)
            CreateTrigger(line.Id, trigger, catchesPassing: true);
        return line.Id;
    }

    public static void UnregisterPlayerLine(GenerationalId id) => Unregister(id, s_PlayerLines);

    /// <summary>
    /// Each side gets a trigger with its own id, because s_Triggers holds one for each index. Both
    /// name the pushable, whose id must therefore be drawn first. CreateTrigger throws if a side
    /// has no shape, and the pushable is then not recorded.
    /// </summary>
    public static GenerationalId RegisterPushable(ref GenerationalId allyTriggerId, ref GenerationalId enemyTriggerId, IPushableBridge pushableObject)
    {
        var id = NewId();
        allyTriggerId = NewId();
        CreateTrigger(allyTriggerId, pushableObject.AllyTrigger, pushable: id);
        enemyTriggerId = NewId();
        CreateTrigger(enemyTriggerId, pushableObject.EnemyTrigger, pushable: id);
        var pushable = new PushableOpti(id, allyTriggerId, enemyTriggerId, pushableObject);
        s_Elements.Add(id.EntityId, pushable);
        s_Pushables.Add(pushable);
        return id;
    }

    public static void UnregisterPushable(GenerationalId id)
    {
        if (Element<PushableOpti>(id) is not { } pushable)
            return;
        // Finds no trigger under the pushable's own id, so the two sides are removed by theirs
        // below.
        Unregister(id, s_Pushables);
        RemoveTriggers(pushable.AllyTriggerEntityId.EntityId);
        RemoveTriggers(pushable.EnemyTriggerEntityId.EntityId);
    }

    public static GenerationalId RegisterUnitGuide(IUnitGuideBridge unitGuideObject)
    {
        var guide = new UnitGuideOpti(NewId(), unitGuideObject);
        s_Elements.Add(guide.Id.EntityId, guide);
        if (unitGuideObject.Trigger is { } trigger)
            CreateTrigger(guide.Id, trigger);
        return guide.Id;
    }

    public static void UnregisterUnitGuide(GenerationalId id)
    {
        // Null, since guides are kept in s_Elements alone.
        if (!Unregister<UnitGuideOpti>(id, null))
            WorldLog.Error("GameController::UnregisterUnitGuide called with an unregistered entityId");
    }

    public static GenerationalId RegisterUnitTouchListener(IUnitTouchListener unitTouchListener)
    {
        var listener = new UnitTouchListenerOpti(NewId(), unitTouchListener);
        // The trigger is required here: without a shape CreateTrigger throws before the listener
        // is recorded.
        CreateTrigger(listener.Id, unitTouchListener.Trigger);
        s_Elements.Add(listener.Id.EntityId, listener);
        return listener.Id;
    }

    public static void UnRegisterUnitTouchListener(GenerationalId id) => Unregister<UnitTouchListenerOpti>(id, null);

    /// <summary>Gives something that has life a shape by which it can be attacked. It may have one only.</summary>
    public static void RegisterAttackableTrigger(GenerationalId attackableId, IGeoTriggerBridge trigger, bool isLinkedToUnit)
    {
        // Does nothing once the attackable is gone. A second call replaces the earlier shape, as
        // CreateTrigger removes it first.
        if (ExistsAttackable(attackableId))
            CreateTrigger(attackableId, trigger, isLinkedToAttackable: true, isLinkedToUnit);
    }

    public static void UnregisterAttackableTrigger(GenerationalId attackableId)
    {
        // The key is only the index, so the whole id is compared; an old id must not take the
        // shape from a later generation.
        if (s_Triggers.TryGetValue(attackableId.EntityId, out var trigger) && trigger.Id == attackableId)
            RemoveTriggers(attackableId.EntityId);
    }

    /// <summary>Takes over the shape as it is now.</summary>
    public static void UpdateTrigger(GenerationalId id, bool isActive, GeometryCollision.ICollider shape)
    {
        // A ref into the dictionary, so that changes need no writing back. It holds only as long
        // as nothing is added to or removed from s_Triggers.
        ref TriggerOpti trigger = ref CollectionsMarshal.GetValueRefOrNullRef(s_Triggers, id.EntityId);
        // The kind of shape must stay the same, because the id stands in the set for that kind and
        // RemoveTriggers looks for it there.
        if (System.Runtime.CompilerServices.Unsafe.IsNullRef(ref trigger) || trigger.Id != id || trigger.Collider.ColliderType != shape.ColliderType)
        {
            WorldLog.Error("GameController::UpdateTrigger called with invalid id");
            return;
        }
        trigger.IsActive = isActive;
        GeometryCollision.Copy(shape, trigger.Collider);
    }

    public static void UpdateTargetPosition(GenerationalId id, Vector3 position)
    {
        int i = FindTarget(id);
        if (i < 0)
        {
            WorldLog.Error("GameController::UpdateTargetPosition called with an invalid entityId");
            return;
        }
        // Written through the span, to change the entry in the list itself.
        CollectionsMarshal.AsSpan(s_Targets)[i].Position = position;
        if (!s_MovedTargets.Contains(id))
            s_MovedTargets.Add(id);
    }

    public static void SetAttackableDeathProtectionAndSpecialDamageTaken(GenerationalId id, bool isDeathProtected, bool shouldReceiveSpecialDamage)
    {
        // Life stays as it is. Something at life 0 that loses its protection can no longer fight,
        // by CanFight.
        if (!Enabled || !ExistsAttackable(id))
            return;
        s_Attackables[id.EntityId].IsDeathProtected = isDeathProtected;
        s_Attackables[id.EntityId].ShouldReceiveSpecialDamageOnDeath = shouldReceiveSpecialDamage;
    }

    /// <summary>
    /// Enters a trigger in all three places: the dictionary, the sorted indices and the set for its
    /// shape.
    /// </summary>
    private static void CreateTrigger(
        GenerationalId id,
        IGeoTriggerBridge? trigger,
        bool isLinkedToAttackable = false,
        bool isLinkedToUnit = false,
        GenerationalId? pushable = null,
        bool catchesPassing = false
    )
    {
        // Covers a missing bridge as well as a bridge without a shape.
        if (trigger?.Shape is not { } shape)
            throw new ArgumentOutOfRangeException(nameof(trigger), trigger, "The element has no shape to touch");
        // The cast needs TriggerType and the collider types to share their numbers. CatchesPassing
        // is set for a line shape unless it belongs to a pushable, and for any shape if the caller
        // asks.
        var record = new TriggerOpti
        {
            Id = id,
            TriggerType = (TriggerType)shape.ColliderType,
            Collider = GeometryCollision.CopyOf(shape),
            IsActive = trigger.IsActive,
            CanInteractWithAlly = trigger.CanInteractWithAlly,
            CanInteractWithEnemy = trigger.CanInteractWithEnemy,
            IsLinkedToAttackable = isLinkedToAttackable,
            IsLinkedToUnit = isLinkedToUnit,
            LinkedPushableEntityId = pushable,
            CatchesPassing = catchesPassing || pushable is null && shape is LineColliderData,
        };
        // Must come first: Add throws on a key that is present, and the search below gives a place
        // to insert only for an index that is absent.
        RemoveTriggers(id.EntityId);
        s_Triggers.Add(id.EntityId, record);
        // For a missing value BinarySearch returns the complement of its place. With 3, 7, 9 and a
        // new 8 it returns ~2, so 8 goes in at 2, before 9.
        s_TriggerIndices.Insert(~s_TriggerIndices.BinarySearch(id.EntityId), id.EntityId);
        TriggersOf(record.TriggerType).Add(id);
    }

    /// <summary>
    /// Undoes CreateTrigger in all three places, and does nothing if the index has no trigger.
    /// </summary>
    private static void RemoveTriggers(int entityId)
    {
        if (!s_Triggers.Remove(entityId, out var trigger))
            return;
        s_TriggerIndices.RemoveAt(s_TriggerIndices.BinarySearch(entityId));
        TriggersOf(trigger.TriggerType).Remove(trigger.Id);
    }

    /// <summary>
    /// Whatever is neither line nor rectangle counts as a circle, for adding and removing alike.
    /// </summary>
    private static EntitySet TriggersOf(TriggerType type) =>
        type switch
        {
            TriggerType.Line => s_LineTriggers,
            TriggerType.Rectangle => s_RectangleTriggers,
            _ => s_CircleTriggers,
        };

    /// <summary>Units that steer there return to their way in the next tick.</summary>
    private static void RemoveTarget(GenerationalId id)
    {
        int i = FindTarget(id);
        if (i < 0)
            return;
        // Closes the gap without changing the order, unlike EntitySet.Remove, since choosing
        // between equally near targets depends on it.
        s_Targets.RemoveAt(i);
        // A target that is gone must not be reported as moved too.
        s_MovedTargets.Remove(id);
        s_GoneTargets.Add(id);
    }

    /// <summary>
    /// Looks through the list for the whole id and returns its place, which holds only until a
    /// target is removed, or -1.
    /// </summary>
    private static int FindTarget(GenerationalId id)
    {
        for (int i = 0; i < s_Targets.Count; i++)
        {
            if (s_Targets[i].Id == id)
                return i;
        }
        return -1;
    }

    /// <summary>
    /// Gives null for an unknown index, another kind of element, or a generation other than the
    /// first. Elements always have the first, so the id of a later entity with that index finds
    /// nothing.
    /// </summary>
    private static T? Element<T>(GenerationalId id)
        where T : class =>
        id.Generation == GenerationalId.InitialGeneration && s_Elements.TryGetValue(id.EntityId, out object? element) ? element as T : null;

    /// <summary>
    /// The part that kinds of elements share: record, trigger and, if there is one, list. Returns
    /// false without any change if the id does not name a T.
    /// </summary>
    private static bool Unregister<T>(GenerationalId id, List<T>? all)
        where T : class
    {
        if (Element<T>(id) is not { } element)
            return false;
        s_Elements.Remove(id.EntityId);
        RemoveTriggers(id.EntityId);
        all?.Remove(element);
        return true;
    }

    /// <summary>
    /// Empties the stores of this register together, so that none keeps ids the others have lost.
    /// Bridges are not told, and the records in s_Attackables are not touched here.
    /// </summary>
    private static void ResetElements()
    {
        s_Elements.Clear();
        s_Gates.Clear();
        s_Opponents.Clear();
        s_PlayerLines.Clear();
        s_Pushables.Clear();
        s_Targets.Clear();
        s_MovedTargets.Clear();
        s_GoneTargets.Clear();
        s_Triggers.Clear();
        s_TriggerIndices.Clear();
        s_LineTriggers.Clear();
        s_RectangleTriggers.Clear();
        s_CircleTriggers.Clear();
    }
}
