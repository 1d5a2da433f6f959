/*
 * Raises the charge speed in Init and counts the time down in Update, which only sets Finished;
 * speed and material go back in Remove.
 */
namespace Tumbrix.Battle;

/// <summary>Faster fire for a time. Another rage only begins the time anew.</summary>
public sealed class RageCannonModifier(float fireRateMultiplier, float duration) : ICannonModifier
{
    private Cannon m_Cannon = null!;
    private float m_RemainingTime;

    public float Duration => duration;
    public CannonModifierType ModifierType => CannonModifierType.RageModifier;
    public CannonModifierApplicabilityType ModifierApplicabilityType => CannonModifierApplicabilityType.Unique;
    public bool Finished { get; private set; }

    public void Init(Cannon cannon)
    {
        m_Cannon = cannon;
        m_RemainingTime = duration;
        Finished = false;
        cannon.Shooter.CurrentChargeSpeedMultiplier *= fireRateMultiplier;
        cannon.Model.ApplyVisuals(true, MaterialType.Rage);
    }

    /// <summary>
    /// Only the clock goes back, to this modifier's own duration. The multiplier isn't applied
    /// again, so one division in Remove is enough.
    /// </summary>
    public void Reapply(ICannonModifier modifier) => m_RemainingTime = duration;

    public void Remove()
    {
        m_Cannon.Shooter.CurrentChargeSpeedMultiplier /= fireRateMultiplier;
        m_Cannon.Model.ApplyVisuals(false, MaterialType.Rage);
    }

    public void Update(float deltaTime)
    {
        // Tested before the subtraction: with 0.1 left and steps of 0.25, the first call leaves
        // -0.15 and the second sets Finished.
        Finished = m_RemainingTime < 0;
        m_RemainingTime -= deltaTime;
    }
}
