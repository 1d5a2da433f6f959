/*
 * Raises a unit's damage, push power, life and speed for a limited time and takes the gains off
 * again. Init or Clone sets the unit id that later crowd lookups use, so one must run before
 * Update. The first Update works out the gains, stores them in fields and adds them to the unit's
 * records; later calls only run the clock. RemoveFromUnit subtracts those stored gains, and Update
 * does not call it but only raises Finished.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Bench.Crowd;

/// <summary>Rage as one would write it down: read three records, change them, write them back.</summary>
public sealed class PlainRage(PlainCrowd crowd, float strengthFactor, float speedFactor, float duration) : IUnitModifier
{
    private GenerationalId m_UnitId;
    private readonly float m_Duration = duration;
    private float m_RemainingTime = duration;
    private bool m_Applied;
    private int m_AddedDamageToUnits,
        m_AddedDamageToStructures,
        m_AddedSpecialDamageToStructures,
        m_AddedPushPower,
        m_AddedLife;
    private float m_AddedSpeed;

    public UnitModifierType ModifierType => UnitModifierType.RageModifier;
    public UnitModifierApplicabilityType ModifierApplicabilityType => UnitModifierApplicabilityType.Unique;
    public int SourceId => 0;
    public bool Finished { get; private set; }

    public void Init(GenerationalId unitId) => m_UnitId = unitId;

    /// <summary>
    /// Restarts the clock at the longer of the two full durations, whatever time was left; the
    /// gains are not added again. The argument must be a PlainRage, or the cast throws.
    /// </summary>
    public void Reapply(IUnitModifier unitModifier) => m_RemainingTime = Math.Max(m_Duration, ((PlainRage)unitModifier).m_Duration);

    /// <summary>
    /// Starts unapplied with the full duration, whereas Clone keeps the time left, the applied flag
    /// and the stored gains.
    /// </summary>
    public IUnitModifier Copy() => new PlainRage(crowd, strengthFactor, speedFactor, m_Duration);

    public IUnitModifier Clone(GenerationalId unitId)
    {
        var clone = (PlainRage)MemberwiseClone();
        clone.m_UnitId = unitId;
        return clone;
    }

    public void Update(float deltaTime)
    {
        if (!m_Applied)
        {
            m_Applied = true;
            var unit = crowd.GetUnit(m_UnitId.EntityId);
            var life = crowd.GetAttackable(m_UnitId.EntityId);
            var movement = crowd.GetMovement(m_UnitId.EntityId);
            // Gains come from the defaults, not the current values, so other changes to the unit
            // do not compound. A factor of 1.5 on a default of 25 gives 12.5, which rounds to the
            // even 12.
            m_AddedDamageToUnits = Round((strengthFactor - 1) * unit.DefaultDamageToUnits);
            m_AddedDamageToStructures = Round((strengthFactor - 1) * unit.DefaultDamageToStructures);
            m_AddedSpecialDamageToStructures = Round((strengthFactor - 1) * unit.DefaultSpecialDamageToStructures);
            m_AddedPushPower = Round((strengthFactor - 1) * unit.DefaultPushPower);
            m_AddedLife = Round((strengthFactor - 1) * life.DefaultMaxLife);
            m_AddedSpeed = movement.DefaultBaseSpeed * (speedFactor - 1);
            unit.DamageToUnits += m_AddedDamageToUnits;
            unit.DamageToStructures += m_AddedDamageToStructures;
            unit.SpecialDamageToStructures += m_AddedSpecialDamageToStructures;
            unit.PushPower += m_AddedPushPower;
            // A unit with no life left must not be brought back by the gain.
            if (life.CurrentLife > 0)
                life.CurrentLife += m_AddedLife;
            movement.BaseSpeed += m_AddedSpeed;
            crowd.Set(unit, life, movement);
            unit.Bridge!.OnModifierApplied(ModifierType);
        }
        // Tested before the subtraction: with duration 1 and steps of 0.5, the fourth call sets
        // Finished.
        Finished = m_RemainingTime < 0;
        m_RemainingTime -= deltaTime;
    }

    public void RemoveFromUnit()
    {
        var unit = crowd.GetUnit(m_UnitId.EntityId);
        var life = crowd.GetAttackable(m_UnitId.EntityId);
        var movement = crowd.GetMovement(m_UnitId.EntityId);
        // The floor is the smaller of gain and default. With default 100 and gain 50, 150 returns
        // to 100, but 80 becomes 50 rather than 30.
        unit.DamageToUnits = Math.Max(unit.DamageToUnits - m_AddedDamageToUnits, Math.Min(m_AddedDamageToUnits, unit.DefaultDamageToUnits));
        unit.DamageToStructures = Math.Max(
            unit.DamageToStructures - m_AddedDamageToStructures,
            Math.Min(m_AddedDamageToStructures, unit.DefaultDamageToStructures)
        );
        unit.SpecialDamageToStructures = Math.Max(
            unit.SpecialDamageToStructures - m_AddedSpecialDamageToStructures,
            Math.Min(m_AddedSpecialDamageToStructures, unit.DefaultSpecialDamageToStructures)
        );
        unit.PushPower = Math.Max(unit.PushPower - m_AddedPushPower, Math.Min(m_AddedPushPower, unit.DefaultPushPower));
        if (life.CurrentLife > 0)
            life.CurrentLife = Math.Max(life.CurrentLife - m_AddedLife, Math.Min(m_AddedLife, life.DefaultMaxLife));
        movement.BaseSpeed = Math.Max(movement.BaseSpeed - m_AddedSpeed, Math.Min(m_AddedSpeed, movement.DefaultBaseSpeed));
        crowd.Set(unit, life, movement);
        unit.Bridge!.OnModifierRemoved(ModifierType);
    }

    private static int Round(float value) => (int)Math.Round((double)value, MidpointRounding.ToEven);
}
