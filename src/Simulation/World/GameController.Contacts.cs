/*
 * Turns the way each unit went in a tick into contacts with triggers, and the contacts into
 * fights, losses and calls to level elements. ComputeCollisionUnits searches and only stores what
 * it finds; ComputeCollisionResults and ComputePushableCollisionResults act on it afterwards, so
 * bridges and damage cannot change units or triggers during the search. Because earlier contacts
 * can end a unit or its counterpart, each handler checks its ids again. s_Touched remembers by
 * unit which triggers were met, so that a contact is queued once, while pushing is found anew in
 * each search.
 */
namespace Tumbrix.Simulation;

/// <summary>Units that touch the triggers of the level, and what comes of it.</summary>
public static partial class GameController
{
    /// <summary>
    /// Working space that FindContacts refills at each call; a trigger open to both sides stands in
    /// both.
    /// </summary>
    private static readonly TriggerBoxes s_AllyBoxes = new(),
        s_EnemyBoxes = new();
    /// <summary>
    /// Contacts with things that have life are settled before the others, each queue in the order
    /// found.
    /// </summary>
    private static readonly Queue<TriggerCollision> s_AttackableContacts = new(),
        s_OtherContacts = new();
    private static readonly List<TriggerCollision> s_PushableContacts = [];

    /// <param name="Other">The owner of the trigger, or the block that the trigger pushes.</param>
    private readonly record struct TriggerCollision(GenerationalId Unit, GenerationalId Other);

    /// <summary>Lines first, then rectangles, then circles; in each the units by index, and for each unit the triggers as they stand in their set.</summary>
    private static void ComputeCollisionUnits()
    {
        FindContacts(s_LineTriggers);
        FindContacts(s_RectangleTriggers);
        FindContacts(s_CircleTriggers);
        // The start of the way moves up only after all three searches, since each tests the same
        // stretch from CameFrom to Position.
        foreach (ref UnitOpti unit in s_Units.AsSpan(0, s_UnitsEnd))
            unit.CameFrom = unit.Position.xz();
    }

    /// <summary>
    /// Sorts the active triggers by the side they heed, then checks each unit against its side's
    /// list: first roughly by boxes, several at once, then exactly in Touch.
    /// </summary>
    private static void FindContacts(EntitySet triggers)
    {
        if (triggers.Count == 0)
            return;
        s_AllyBoxes.Clear();
        s_EnemyBoxes.Clear();
        foreach (var id in triggers.Items)
        {
            var trigger = s_Triggers[id.EntityId];
            if (!trigger.IsActive)
                continue;
            if (trigger.CanInteractWithAlly)
                s_AllyBoxes.Add(trigger);
            if (trigger.CanInteractWithEnemy)
                s_EnemyBoxes.Add(trigger);
        }
        for (int index = 0; index < s_UnitsEnd; index++)
        {
            ref UnitOpti unit = ref s_Units[index];
            // Slots below s_UnitsEnd may be vacant.
            if (!unit.Id.IsValid())
                continue;
            var boxes = unit.TeamId == 0 ? s_AllyBoxes : s_EnemyBoxes;
            // The rough test looks around Position only, so it is widened by the longer axis of
            // the step to take in CameFrom too. From (1, 2) to (4, 1) the way is (3, 1) and the
            // stride 3; an AttackRadius of 0.5 then gives a reach of 3.5. Both radii are passed
            // because Touch uses the one or the other, depending on the trigger.
            var way = Vector2.Abs(unit.Position.xz() - unit.CameFrom);
            float stride = MathF.Max(way.X, way.Y),
                reach = unit.AttackRadius + stride,
                size = unit.TriggerCollisionRadius + stride;
            for (int first = 0; first < boxes.Count; first += TriggerBoxes.AtOnce)
            {
                // Each set bit is a candidate, and near & (near - 1) drops the lowest. Bits 101
                // thus give first and then first + 2, which keeps the order of the triggers.
                for (uint near = boxes.Near(first, unit.Position, reach, size); near != 0; near &= near - 1)
                {
                    Touch(ref unit, in boxes.Trigger(first + System.Numerics.BitOperations.TrailingZeroCount(near)));
                }
            }
        }
    }

    /// <summary>
    /// Decides exactly whether the way from CameFrom to Position met the trigger, and files the
    /// contact by what the trigger belongs to.
    /// </summary>
    private static void Touch(ref UnitOpti unit, in TriggerOpti trigger)
    {
        var touched = s_Touched[unit.Id.EntityId]!;
        // A unit that stays inside a trigger does not meet it again in later ticks.
        if (touched.Contains(trigger.Id.EntityId))
            return;
        if (!trigger.IsTouched(unit.CameFrom, unit.Position.xz(), trigger.IsLinkedToAttackable ? unit.AttackRadius : unit.TriggerCollisionRadius))
            return;
        if (trigger.LinkedPushableEntityId is { } pushable)
        {
            // A unit pushes as long as it stands there.
            s_PushableContacts.Add(new(unit.Id, pushable));
            return;
        }
        (trigger.IsLinkedToAttackable ? s_AttackableContacts : s_OtherContacts).Enqueue(new(unit.Id, trigger.Id));
        // Noted when queued, not when settled; ForgetTouch takes it back if the contact is never
        // handled. Pushables return above and so are never noted.
        touched.Add(trigger.Id.EntityId);
    }

    private static void ComputeCollisionResults()
    {
        // A contact leaves its queue before it is handled. If a handler throws, that one is gone
        // and the rest remain for ClearContacts.
        while (s_AttackableContacts.TryDequeue(out var contact))
            Attack(contact.Unit, contact.Other);
        while (s_OtherContacts.TryDequeue(out var contact))
            Meet(contact.Unit, contact.Other);
    }

    /// <summary>A unit reached something that has life.</summary>
    private static void Attack(GenerationalId unitId, GenerationalId otherId)
    {
        // Both were there when the contact was found, but an earlier contact of the same tick may
        // have ended either.
        if (!IsUnit(unitId) || !ExistsAttackable(otherId))
            return;
        if (!CanFight(in s_Attackables[unitId.EntityId]) || !CanFight(in s_Attackables[otherId.EntityId]))
            return;
        if (s_Attackables[otherId.EntityId].IsLinkedToUnit)
        {
            Exchange(unitId.EntityId, otherId.EntityId);
            return;
        }
        ref UnitOpti unit = ref s_Units[unitId.EntityId];
        // A unit that can do no harm to structures is not spent on them either.
        if (unit.DamageToStructures <= 0 && unit.SpecialDamageToStructures <= 0)
            return;
        // Stays InvalidId for an owner without a team, such as an obstacle, and is then passed as
        // the team that struck the unit.
        int structureTeam = GenerationalId.InvalidId;
        switch (s_Elements.GetValueOrDefault(otherId.EntityId))
        {
            // Asks the flags given at registration; the search went by those of the trigger, which
            // come from the bridge.
            case ObstacleOpti obstacle when !(unit.TeamId == 0 ? obstacle.CanInteractWithAlly : obstacle.CanInteractWithEnemy):
                return;
            // Must stand before the unguarded case, or units would be spent on their own side's
            // opponent.
            case OpponentOpti opponent when opponent.TeamId == unit.TeamId:
                return;
            case OpponentOpti opponent:
                structureTeam = opponent.TeamId;
                break;
        }

        ref AttackableOpti structure = ref s_Attackables[otherId.EntityId];
        // The special damage counts only once life has run out: with normal damage 5 and special
        // 20, a structure that takes special damage loses 5 at life 1 and 20 at life 0. Damage,
        // team and source are read before the unit is spent, so that they do not depend on what
        // its death leaves in the slot.
        int damage =
            structure.ShouldReceiveSpecialDamageOnDeath && structure.CurrentLife <= 0 ? unit.SpecialDamageToStructures : unit.DamageToStructures;
        int teamId = unit.TeamId;
        var source = unit.DamageSource;
        // The unit is spent on the structure.
        InflictDamage(unitId.EntityId, structureTeam, s_Attackables[unitId.EntityId].CurrentLife, DamageSource.Structure, DamageType.Normal);
        // Asked again in case the unit's end has led to the structure being unregistered.
        if (ExistsAttackable(otherId))
            InflictDamage(otherId.EntityId, teamId, damage, source, DamageType.Normal);
    }

    /// <summary>
    /// Death protection keeps something at life 0 open to fights, which is how special damage can
    /// reach it.
    /// </summary>
    private static bool CanFight(in AttackableOpti attackable) =>
        attackable.CanBeDamaged && (attackable.CurrentLife >= 1 || attackable.IsDeathProtected);

    /// <summary>A unit reached something that cannot be attacked.</summary>
    private static void Meet(GenerationalId unitId, GenerationalId otherId)
    {
        int index = unitId.EntityId;
        if (!IsUnit(unitId) || s_Attackables[index].CurrentLife < 1)
            return;
        ref UnitOpti unit = ref s_Units[index];
        switch (s_Elements.GetValueOrDefault(otherId.EntityId))
        {
            case GateOpti gate:
                // Units that cannot be multiplied pass the gate without effect.
                if (unit.Multiplicable)
                    gate.Bridge.OnUnitTouch(Snapshot(index));
                break;
            case ObstacleOpti obstacle:
                if (!(unit.TeamId == 0 ? obstacle.CanInteractWithAlly : obstacle.CanInteractWithEnemy))
                    break;
                // The unit is spent first, so the bridge hears of the loss after the damage is
                // dealt.
                Spend(index, GenerationalId.InvalidId);
                obstacle.Bridge.OnUnitLost();
                break;
            case PlayerLineOpti line:
                line.IsTouched = true;
                line.Bridge.ShowDeathEffect(unit.Position);
                // The bridge call may have ended the unit already. Whatever its team, the loss is
                // put down to team 0.
                if (IsUnit(unitId))
                    Spend(index, 0);
                break;
            case UnitGuideOpti guide:
                guide.Bridge.OnUnitTouched(unit.TeamId, out var direction, out var targetId);
                if (!IsUnit(unitId))
                    break;
                // A target that is valid as an id but no longer registered gives -1, and the unit
                // takes the direction instead.
                int target = targetId.IsValid() ? FindTarget(targetId) : -1;
                if (target >= 0)
                    MovementController.SetTarget(s_Units[index], s_Targets[target]);
                else
                    MovementController.SetDirection(s_Units[index], direction);
                break;
            case UnitTouchListenerOpti listener:
                listener.Listener.OnUnitTouch(unit);
                break;
        }
    }

    /// <summary>Takes all the life that the unit has, or as much of it as structures can take from its kind.</summary>
    private static void Spend(int index, int byTeam) =>
        InflictDamage(index, byTeam, s_Attackables[index].CurrentLife, DamageSource.Structure, DamageType.Normal);

    /// <summary>
    /// Gathers the unit's state from its unit, movement and attackable records for the gate to make
    /// copies from.
    /// </summary>
    private static UnitDuplicateParameters Snapshot(int index)
    {
        ref UnitOpti unit = ref s_Units[index];
        ref MovementOpti movement = ref MovementController.At(index);
        var snapshot = UnitDuplicateParameters.Take();
        snapshot.MaxLife = s_Attackables[index].DefaultMaxLife;
        snapshot.CurrentLife = s_Attackables[index].CurrentLife;
        snapshot.Position = movement.Position;
        snapshot.Direction = movement.Direction;
        snapshot.DefaultDirection = movement.DefaultDirection;
        // Kept as a difference: a BaseSpeed of 5 over a default of 3 gives 2.
        snapshot.AddedSpeed = movement.BaseSpeed - movement.DefaultBaseSpeed;
        snapshot.OriginalUnitTeam = unit.OriginalTeamId;
        snapshot.UnitTeam = unit.TeamId;
        snapshot.UnitType = unit.Type;
        snapshot.DefaultDamageToUnits = unit.DefaultDamageToUnits;
        snapshot.DefaultDamageToStructures = unit.DefaultDamageToStructures;
        snapshot.DefaultPushPower = unit.DefaultPushPower;
        snapshot.DamageToUnits = unit.DamageToUnits;
        snapshot.DamageToStructures = unit.DamageToStructures;
        snapshot.SpecialDamageToStructures = unit.SpecialDamageToStructures;
        snapshot.PushPower = unit.PushPower;
        snapshot.Boosts.AddRange(movement.Boosts);
        // The gate being passed is already in this list, since Touch notes it before the contact
        // is settled.
        snapshot.Collisions.AddRange(s_Touched[index]!);
        // As they are now: the unit may die, and lose them, before its last copy is made.
        foreach (var modifier in unit.Modifiers)
            snapshot.AppliedModifiers.Add(modifier.Clone(GenerationalId.Invalid));
        return snapshot;
    }

    /// <summary>
    /// Adds up the push of both sides for each pushable, then tells the bridges. One without
    /// contacts is told 0 and 0, so it learns that pushing has ended.
    /// </summary>
    private static void ComputePushableCollisionResults()
    {
        if (s_Pushables.Count == 0)
            return;
        foreach (var pushable in s_Pushables)
            pushable.AllyPower = pushable.EnemyPower = 0;
        foreach (var contact in s_PushableContacts)
        {
            // The pushable may have been unregistered since the contact was found.
            if (Element<PushableOpti>(contact.Other) is not { } pushable)
                continue;
            // A unit that died in this tick has pushed all the same.
            ref UnitOpti unit = ref s_Units[contact.Unit.EntityId];
            if (unit.TeamId == 0)
                pushable.AllyPower += unit.PushPower;
            else
                pushable.EnemyPower += unit.PushPower;
        }
        // By index, since foreach would throw if a bridge registered or unregistered a pushable
        // during the call.
        for (int i = 0; i < s_Pushables.Count; i++)
            s_Pushables[i].Bridge.SetUnitsPower(s_Pushables[i].AllyPower, s_Pushables[i].EnemyPower);
    }

    private static bool HasContacts() => s_AttackableContacts.Count + s_OtherContacts.Count + s_PushableContacts.Count > 0;

    /// <summary>Contacts are left only when a listener failed. Their units may touch again, so that no touch is lost.</summary>
    private static void ClearContacts()
    {
        while (s_AttackableContacts.TryDequeue(out var contact))
            ForgetTouch(contact);
        while (s_OtherContacts.TryDequeue(out var contact))
            ForgetTouch(contact);
        s_PushableContacts.Clear();
    }

    private static void ForgetTouch(TriggerCollision contact)
    {
        // s_Touched goes by EntityId without the generation, so the id must still name a living
        // entry before its list is changed.
        if (IsUnit(contact.Unit))
            s_Touched[contact.Unit.EntityId]!.Remove(contact.Other.EntityId);
    }
}
