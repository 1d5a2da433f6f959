/*
 * Answers area questions about one side's units and about triggers linked to attackables, and
 * applies commands, damage and modifiers to what an area holds. Unit searches walk the set that
 * Side picks and test a circle at each unit's ground position; trigger searches filter with
 * IsSelected and then Overlap. Reads use the shared slot arrays directly, while damage goes
 * through InflictDamage, so deaths it causes are queued for a later death pass. Apart from
 * ExistUnitInside, the public methods do nothing or answer empty while the world is off.
 */
namespace Tumbrix.Simulation;

/// <summary>What champions, ultimates and towers ask of an area, and do to it.</summary>
public static partial class GameController
{
    /// <summary>Every command, in order, for every unit of the side that touches the shape.</summary>
    public static void ApplyCommandsToAllUnitsInside(bool allyUnits, IReadOnlyList<IUnitCommand> commands, GeometryCollision.ICollider bounds) =>
        ApplyCommandToAllUnitsInside(allyUnits, new CommandsInTurn(commands), bounds);

    /// <summary>A command that is a struct costs no allocation.</summary>
    public static void ApplyCommandToAllUnitsInside<T>(bool allyUnits, T command, GeometryCollision.ICollider bounds)
        where T : IUnitCommand
    {
        if (!Enabled)
            return;
        var units = Side(allyUnits);
        // Walks by index and reads Count anew on each turn, because a command may add or remove
        // units, which an enumerator over the set might not survive.
        for (int i = 0; i < units.Count; i++)
        {
            ref UnitOpti unit = ref s_Units[units[i].EntityId];
            if (bounds.Collide(unit.Position.xz(), unit.TriggerCollisionRadius))
                command.Apply(unit);
        }
    }

    /// <summary>Answers also while the world is off.</summary>
    public static bool ExistUnitInside(bool allyUnits, RectangleColliderData bounds)
    {
        foreach (var id in Side(allyUnits).Items)
        {
            ref UnitOpti unit = ref s_Units[id.EntityId];
            if (bounds.Collide(unit.Position.xz(), unit.TriggerCollisionRadius))
                return true;
        }
        return false;
    }

    /// <summary>
    /// The ids land in a fresh list, so a caller may kill or spawn units while walking it. While
    /// the world is off the list is empty, not null.
    /// </summary>
    public static List<GenerationalId> UnitsInside(bool allyUnits, GeometryCollision.ICollider bounds)
    {
        var inside = new List<GenerationalId>();
        if (!Enabled)
            return inside;
        foreach (var id in Side(allyUnits).Items)
        {
            ref UnitOpti unit = ref s_Units[id.EntityId];
            if (bounds.Collide(unit.Position.xz(), unit.TriggerCollisionRadius))
                inside.Add(id);
        }
        return inside;
    }

    /// <summary>The nearest to the position of those that reach into the area.</summary>
    public static UnitOpti? GetClosestUnitFromArea(bool allyUnits, Vector3 position, RectangleColliderData bounds)
    {
        if (!Enabled)
            return null;
        float best = float.MaxValue;
        int closest = -1;
        foreach (var id in Side(allyUnits).Items)
        {
            ref UnitOpti unit = ref s_Units[id.EntityId];
            float distance = Distances.Sqr(unit.Position, position);
            // The cheap distance test runs first, so the collider is asked just about units nearer
            // than the best so far. Equal distances keep the earlier unit: with squared distances
            // 9, 4, 4 the second wins. The circle here is the attack radius, not the trigger
            // radius of the other searches.
            if (!(best > distance) || !bounds.Collide(unit.Position.xz(), unit.AttackRadius))
                continue;
            best = distance;
            closest = id.EntityId;
        }
        return closest < 0 ? null : s_Units[closest];
    }

    /// <param name="applyToAllies">The player's own structures.</param>
    /// <param name="applyToEnemies">Those that the player's units attack.</param>
    public static void ApplyDamageAttackableStructures(
        bool applyToAllies,
        bool applyToEnemies,
        int attackedByTeam,
        int damageToStructures,
        int specialDamageToStructures,
        DamageSource damageSource,
        GeometryCollision.ICollider bounds
    )
    {
        if (!Enabled)
            return;
        // Damage to a trigger linked to a unit calls its listener at once, which may add or remove
        // triggers. Asking for the next index each time survives that, where a foreach over the
        // indices would not.
        for (int i = NextTrigger(-1); i >= 0; i = NextTrigger(i))
        {
            var trigger = s_Triggers[i];
            // The two flags change places: a structure that allies can interact with is an enemy
            // one, so applyToEnemies fills the touchedByAllies parameter.
            if (!IsSelected(trigger, applyToEnemies, applyToAllies) || !Overlap(trigger.Collider, bounds) || !ExistsAttackable(trigger.Id))
                continue;
            ref AttackableOpti structure = ref s_Attackables[i];
            bool isDead = structure.CurrentLife <= 0;
            // A structure at zero life can still be hit if it is death-protected. Its life then
            // stays as it is, but InflictDamage still queues the amount for its level object.
            if (!structure.CanBeDamaged || (isDead && !structure.IsDeathProtected))
                continue;
            int damage = isDead && structure.ShouldReceiveSpecialDamageOnDeath ? specialDamageToStructures : damageToStructures;
            InflictDamage(i, attackedByTeam, damage, damageSource, DamageType.Normal);
        }
    }

    /// <summary>
    /// Unlike the damage method above, this leaves out triggers linked to units, so a champion's
    /// shape does not count as a structure.
    /// </summary>
    public static bool ExistAttackableStructureInside(bool applyToAllies, bool applyToEnemies, GeometryCollision.ICollider bounds)
    {
        if (!Enabled)
            return false;
        foreach (int i in s_TriggerIndices)
        {
            var trigger = s_Triggers[i];
            if (!trigger.IsLinkedToUnit && IsSelected(trigger, applyToEnemies, applyToAllies) && Overlap(trigger.Collider, bounds))
                return true;
        }
        return false;
    }

    /// <summary>The attackable trigger whose middle is nearest to the position, of those that the area touches.</summary>
    public static TriggerOpti? GetClosestTriggerFromAttackableStructureInside(
        bool canInteractWithAllies,
        bool canInteractWithEnemies,
        Vector3 position,
        GeometryCollision.ICollider bounds
    )
    {
        if (!Enabled)
            return null;
        float best = float.MaxValue;
        TriggerOpti? closest = null;
        foreach (int i in s_TriggerIndices)
        {
            var trigger = s_Triggers[i];
            // Here the flags say who touches the trigger, not whose it is, so they go to
            // IsSelected in their own order.
            if (!IsSelected(trigger, canInteractWithAllies, canInteractWithEnemies))
                continue;
            float distance = Distances.Sqr(trigger.Collider.Center.ToVector3xz(), position);
            if (!(best > distance) || !Overlap(trigger.Collider, bounds))
                continue;
            best = distance;
            closest = trigger;
        }
        return closest;
    }

    /// <summary>Attaches a copy of the modifier, or refreshes the one that the unit has of it.</summary>
    public static void ApplyModifierToUnit(UnitOpti unit, IUnitModifier modifier)
    {
        if (!Enabled || !IsUnit(unit.Id))
            return;
        // The list comes from the live slot; the unit passed in serves just for its id.
        var modifiers = s_Units[unit.Id.EntityId].Modifiers;
        if (FindPresentModifier(modifiers, modifier) is { } present)
        {
            present.Reapply(modifier);
            return;
        }
        // The caller keeps its modifier and may apply it to many units, so each needs its own
        // copy, tied to its unit by Init before it joins the list.
        var copy = modifier.Copy();
        copy.Init(unit.Id);
        modifiers.Add(copy);
    }

    /// <summary>
    /// The new modifier's applicability decides. Stackable finds nothing, so another copy is
    /// attached; Unique matches on type alone; UniquePerSource also needs the same source, so one
    /// type from sources 3 and 5 is held twice.
    /// </summary>
    private static IUnitModifier? FindPresentModifier(List<IUnitModifier> modifiers, IUnitModifier newModifier)
    {
        var applicability = newModifier.ModifierApplicabilityType;
        if (applicability == UnitModifierApplicabilityType.Stackable)
            return null;
        if (applicability is not (UnitModifierApplicabilityType.Unique or UnitModifierApplicabilityType.UniquePerSource))
            throw new ArgumentOutOfRangeException(nameof(newModifier), applicability, "No known applicability");
        foreach (var modifier in modifiers)
        {
            if (modifier.ModifierType != newModifier.ModifierType)
                continue;
            if (applicability == UnitModifierApplicabilityType.Unique || modifier.SourceId == newModifier.SourceId)
                return modifier;
        }
        return null;
    }

    private static EntitySet Side(bool allyUnits) => allyUnits ? s_AllyUnits : s_EnemyUnits;

    private static bool IsSelected(in TriggerOpti trigger, bool touchedByAllies, bool touchedByEnemies) =>
        trigger.IsActive
        && trigger.IsLinkedToAttackable
        && ((trigger.CanInteractWithAlly && touchedByAllies) || (trigger.CanInteractWithEnemy && touchedByEnemies));

    /// <summary>Either way round: a rectangle notices another that holds it, but not one that it holds.</summary>
    private static bool Overlap(GeometryCollision.ICollider a, GeometryCollision.ICollider b) => a.Collide(b) || b.Collide(a);

    /// <summary>The next trigger after an index, whatever came and went meanwhile.</summary>
    private static int NextTrigger(int entityId)
    {
        // Needs s_TriggerIndices in ascending order. A miss returns the complement of the
        // insertion point: with 2, 5, 9 and entityId 5, the search for 6 gives ~2, which leads to
        // 9. After 9 the point equals Count and the result is -1.
        int i = s_TriggerIndices.BinarySearch(entityId + 1);
        if (i < 0)
            i = ~i;
        return i < s_TriggerIndices.Count ? s_TriggerIndices[i] : -1;
    }

    /// <summary>
    /// Lets a list of commands pass as one, so both public methods share a single walk. All
    /// commands run on one unit before the next unit is tested.
    /// </summary>
    private readonly struct CommandsInTurn(IReadOnlyList<IUnitCommand> commands) : IUnitCommand
    {
        public void Apply(UnitOpti unit)
        {
            for (int i = 0; i < commands.Count; i++)
                commands[i].Apply(unit);
        }
    }
}
