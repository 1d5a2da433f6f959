namespace Tumbrix.Simulation;

public sealed class StrengthModifier(float strengthFactor, float durationInSeconds, int sourceId) : UnitModifier(strengthFactor, durationInSeconds)
{
    public override UnitModifierType ModifierType => UnitModifierType.StrengthModifier;
    public override UnitModifierApplicabilityType ModifierApplicabilityType => UnitModifierApplicabilityType.UniquePerSource;
    public override int SourceId => sourceId;

    public override IUnitModifier Copy() => new StrengthModifier(StrengthFactor, DurationInSeconds, SourceId);
}
