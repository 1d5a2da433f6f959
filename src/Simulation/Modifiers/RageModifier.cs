/*
 * Adds push power and speed to what UnitModifier already raises. The base class calls RaiseOthers
 * once, at the first Update, and LowerOthers at removal; the amounts added are kept in between for
 * the subtraction.
 */
namespace Tumbrix.Simulation;

/// <summary>An enraged unit also pushes harder and runs faster.</summary>
public sealed class RageModifier(float strengthFactor, float speedFactor, float durationInSeconds) : UnitModifier(strengthFactor, durationInSeconds)
{
    private float m_SpeedFactor = speedFactor;
    private int m_AddedPushPower;
    private float m_AddedSpeed;

    public override UnitModifierType ModifierType => UnitModifierType.RageModifier;
    public override UnitModifierApplicabilityType ModifierApplicabilityType => UnitModifierApplicabilityType.Unique;

    protected override void Become(UnitModifier other)
    {
        base.Become(other);
        var rage = (RageModifier)other;
        m_SpeedFactor = rage.m_SpeedFactor;
        m_AddedPushPower = rage.m_AddedPushPower;
        m_AddedSpeed = rage.m_AddedSpeed;
    }

    protected override void RaiseOthers(ref UnitOpti unit, ref MovementOpti movement)
    {
        unit.PushPower += m_AddedPushPower = RaiseOf(unit.DefaultPushPower);
        // Reckoned from the default speed, not the current one: factor 1.5 on a default of 4 adds
        // 2.
        movement.BaseSpeed += m_AddedSpeed = movement.DefaultBaseSpeed * (m_SpeedFactor - 1);
    }

    protected override void LowerOthers(ref UnitOpti unit, ref MovementOpti movement)
    {
        unit.PushPower = Lower(unit.PushPower, m_AddedPushPower, unit.DefaultPushPower);
        // The same floor as Lower, for floats: 6 less 2 gives 4, and never below min(2, 4) = 2.
        movement.BaseSpeed = MathF.Max(movement.BaseSpeed - m_AddedSpeed, MathF.Min(m_AddedSpeed, movement.DefaultBaseSpeed));
    }
}
