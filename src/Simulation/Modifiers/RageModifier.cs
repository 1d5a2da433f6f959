namespace Tumbrix.Simulation;

/// <summary>An enraged unit also pushes harder and runs faster.</summary>
public sealed class RageModifier(float strengthFactor, float speedFactor, float durationInSeconds) : UnitModifier(strengthFactor, durationInSeconds)
{
    private int m_AddedPushPower;
    private float m_AddedSpeed;

    public override UnitModifierType ModifierType => UnitModifierType.RageModifier;
    public override UnitModifierApplicabilityType ModifierApplicabilityType => UnitModifierApplicabilityType.Unique;

    public override IUnitModifier Copy() => new RageModifier(StrengthFactor, speedFactor, DurationInSeconds);

    protected override void RaiseOthers(ref UnitOpti unit, ref MovementOpti movement)
    {
        unit.PushPower += m_AddedPushPower = RaiseOf(unit.DefaultPushPower);
        movement.BaseSpeed += m_AddedSpeed = movement.DefaultBaseSpeed * (speedFactor - 1);
    }

    protected override void LowerOthers(ref UnitOpti unit, ref MovementOpti movement)
    {
        unit.PushPower = Lower(unit.PushPower, m_AddedPushPower, unit.DefaultPushPower);
        movement.BaseSpeed = MathF.Max(movement.BaseSpeed - m_AddedSpeed, MathF.Min(m_AddedSpeed, movement.DefaultBaseSpeed));
    }
}
