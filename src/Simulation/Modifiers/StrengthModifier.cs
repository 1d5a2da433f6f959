/*
 * Raises only what UnitModifier raises, but remembers its source, so a unit can carry one from
 * each. Become copies the source as well, since a recycled instance may have served another.
 */
namespace Tumbrix.Simulation;

public sealed class StrengthModifier(float strengthFactor, float durationInSeconds, int sourceId) : UnitModifier(strengthFactor, durationInSeconds)
{
    private int m_SourceId = sourceId;

    public override UnitModifierType ModifierType => UnitModifierType.StrengthModifier;
    public override UnitModifierApplicabilityType ModifierApplicabilityType => UnitModifierApplicabilityType.UniquePerSource;
    public override int SourceId => m_SourceId;

    protected override void Become(UnitModifier other)
    {
        base.Become(other);
        m_SourceId = other.SourceId;
    }
}
