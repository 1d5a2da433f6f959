/*
 * Takes a modifier from template to removal. Copy or Clone supplies an instance, reusing an idle
 * one of the same type if there is one, and it is tied to a unit by Init or by the id given to
 * Clone. The first Update raises the unit's numbers, later ones only run down the time, and once
 * Finished is true RemoveFromUnit can take the raise back. The numbers live in the arrays of
 * GameController and MovementController and are changed there by reference. A recycled instance
 * must not be used further, as the next Clone may hand it out.
 */
namespace Tumbrix.Simulation;

/// <summary>
/// Raises a unit's damage and life for a time, and takes back exactly what it gave.
/// With a duration of 0 it acts as an aura: it stays while it is applied again and again.
/// </summary>
public abstract class UnitModifier : IUnitModifier
{
    /// <summary>By type. A raging crowd goes through hundreds of copies a second.</summary>
    private static readonly Stack<UnitModifier>[] s_Idle = [.. Enum.GetValues<UnitModifierType>().Select(_ => new Stack<UnitModifier>())];

    private GenerationalId m_UnitId = GenerationalId.Invalid;
    private float m_RemainingTime;
    /// <summary>
    /// Goes along into a Clone, so that a copied unit, whose numbers already hold the raise, is not
    /// raised twice.
    /// </summary>
    private bool m_Applied;
    private int m_AddedDamageToUnits;
    private int m_AddedDamageToStructures;
    private int m_AddedSpecialDamageToStructures;
    private int m_AddedLife;

    protected UnitModifier(float strengthFactor, float durationInSeconds)
    {
        StrengthFactor = strengthFactor;
        DurationInSeconds = durationInSeconds;
        m_RemainingTime = durationInSeconds;
    }

    public abstract UnitModifierType ModifierType { get; }
    public abstract UnitModifierApplicabilityType ModifierApplicabilityType { get; }
    public virtual int SourceId => 0;
    public bool Finished { get; private set; }
    protected float StrengthFactor { get; private set; }
    protected float DurationInSeconds { get; private set; }

    public void Init(GenerationalId unitId) => m_UnitId = unitId;

    /// <summary>
    /// Compares full durations, not the time left: a modifier of 5 seconds renewed by one of 3 has
    /// 5 again.
    /// </summary>
    public void Reapply(IUnitModifier unitModifier) => m_RemainingTime = Math.Max(DurationInSeconds, ((UnitModifier)unitModifier).DurationInSeconds);

    public IUnitModifier Copy()
    {
        // Clone brings the running state along, so time and flags are set back here. The added
        // amounts need no reset, because Raise overwrites them.
        var copy = (UnitModifier)Clone(GenerationalId.Invalid);
        copy.m_RemainingTime = DurationInSeconds;
        copy.m_Applied = copy.Finished = false;
        return copy;
    }

    public IUnitModifier Clone(GenerationalId unitId)
    {
        // An idle instance still holds the values of its last use, which Become replaces.
        if (s_Idle[(int)ModifierType].TryPop(out var clone))
            clone.Become(this);
        else
            clone = (UnitModifier)MemberwiseClone();
        clone.m_UnitId = unitId;
        return clone;
    }

    /// <summary>
    /// Call it once per use: an instance on the stack twice would end up on two units.
    /// </summary>
    public void Recycle() => s_Idle[(int)ModifierType].Push(this);

    internal static void RecycleAll(List<IUnitModifier> modifiers)
    {
        foreach (var modifier in modifiers)
            modifier.Recycle();
        // The list must let go of the instances, which now belong to the idle stacks.
        modifiers.Clear();
    }

    public void Update(float deltaTime)
    {
        if (!m_Applied)
        {
            m_Applied = true;
            Raise();
        }
        // An aura must outlive the tick in which it is not renewed yet, so the time before this step counts.
        Finished = m_RemainingTime < 0;
        // With duration 0 and steps of 0.1, the first Update leaves -0.1 and is not finished; the
        // second finishes, unless Reapply came in between.
        m_RemainingTime -= deltaTime;
    }

    public void RemoveFromUnit()
    {
        int index = m_UnitId.EntityId;
        ref UnitOpti unit = ref GameController.s_Units[index];
        // With a default of 10 and 5 added, 15 goes back to max(15 - 5, min(5, 10)) = 10.
        unit.DamageToUnits = Lower(unit.DamageToUnits, m_AddedDamageToUnits, unit.DefaultDamageToUnits);
        unit.DamageToStructures = Lower(unit.DamageToStructures, m_AddedDamageToStructures, unit.DefaultDamageToStructures);
        unit.SpecialDamageToStructures = Lower(
            unit.SpecialDamageToStructures,
            m_AddedSpecialDamageToStructures,
            unit.DefaultSpecialDamageToStructures
        );
        ref AttackableOpti life = ref GameController.s_Attackables[index];
        // The floor in Lower would revive the dead: life 0 with 5 added and a default of 10 would
        // become 5. For the living it means that a unit at 3 ends with 5 and does not die of the
        // lost raise.
        if (life.CurrentLife > 0)
            life.CurrentLife = Lower(life.CurrentLife, m_AddedLife, life.DefaultMaxLife);
        LowerOthers(ref unit, ref MovementController.At(index));
        unit.Bridge?.OnModifierRemoved(ModifierType);
    }

    /// <summary>Takes over the settings and the whole state of another of its type.</summary>
    protected virtual void Become(UnitModifier other)
    {
        // A subclass with fields of its own must override this and copy them, or a reused instance
        // keeps old ones. The unit id is left out because Clone sets it.
        StrengthFactor = other.StrengthFactor;
        DurationInSeconds = other.DurationInSeconds;
        Finished = other.Finished;
        m_RemainingTime = other.m_RemainingTime;
        m_Applied = other.m_Applied;
        m_AddedDamageToUnits = other.m_AddedDamageToUnits;
        m_AddedDamageToStructures = other.m_AddedDamageToStructures;
        m_AddedSpecialDamageToStructures = other.m_AddedSpecialDamageToStructures;
        m_AddedLife = other.m_AddedLife;
    }

    protected virtual void RaiseOthers(ref UnitOpti unit, ref MovementOpti movement) { }

    protected virtual void LowerOthers(ref UnitOpti unit, ref MovementOpti movement) { }

    /// <summary>
    /// Factor 1.5 on a default of 10 gives 5; a factor below 1 gives a negative amount.
    /// </summary>
    protected int RaiseOf(int defaultValue) => Num.Round((StrengthFactor - 1) * defaultValue);

    /// <summary>Without the raise, but never so low that its end would ruin the unit.</summary>
    protected static int Lower(int value, int added, int defaultValue) => Math.Max(value - added, Math.Min(added, defaultValue));

    private void Raise()
    {
        int index = m_UnitId.EntityId;
        ref UnitOpti unit = ref GameController.s_Units[index];
        // Each amount is stored and added in one step. It comes from the default value, so several
        // modifiers add up instead of multiplying and may end in any order.
        unit.DamageToUnits += m_AddedDamageToUnits = RaiseOf(unit.DefaultDamageToUnits);
        unit.DamageToStructures += m_AddedDamageToStructures = RaiseOf(unit.DefaultDamageToStructures);
        unit.SpecialDamageToStructures += m_AddedSpecialDamageToStructures = RaiseOf(unit.DefaultSpecialDamageToStructures);
        ref AttackableOpti life = ref GameController.s_Attackables[index];
        m_AddedLife = RaiseOf(life.DefaultMaxLife);
        // The dead stay dead.
        if (life.CurrentLife > 0)
            life.CurrentLife += m_AddedLife;
        // Runs before the bridge is told, so the scene object finds all numbers raised.
        RaiseOthers(ref unit, ref MovementController.At(index));
        unit.Bridge?.OnModifierApplied(ModifierType);
    }
}
