/*
 * Multiplies the cannon's charge speed and switches a material on in Init, and takes both back in
 * Remove, which needs the cannon that Init stored.
 */
namespace Tumbrix.Battle;

/// <summary>Faster fire until the power-up takes it away.</summary>
public sealed class FireRatePowerUpCannonModifier(float multiplier) : ICannonModifier
{
    private Cannon m_Cannon = null!;

    public CannonModifierType ModifierType => CannonModifierType.FireRatePowerUpModifier;
    public CannonModifierApplicabilityType ModifierApplicabilityType => CannonModifierApplicabilityType.Unique;
    public bool Finished => false;

    public void Init(Cannon cannon)
    {
        m_Cannon = cannon;
        cannon.Shooter.CurrentChargeSpeedMultiplier *= multiplier;
        cannon.Model.ApplyVisuals(true, MaterialType.FireRatePowerUp);
    }

    public void Reapply(ICannonModifier modifier) { }

    public void Remove()
    {
        // Dividing takes out this factor alone, whatever else was multiplied in since: 1 * 2 * 1.5
        // / 2 leaves 1.5. The multiplier must not be zero.
        m_Cannon.Shooter.CurrentChargeSpeedMultiplier /= multiplier;
        m_Cannon.Model.ApplyVisuals(false, MaterialType.FireRatePowerUp);
    }

    public void Update(float deltaTime) { }
}
