namespace Tumbrix.Battle;

/// <summary>Something that acts on a cannon for a while.</summary>
public interface ICannonModifier
{
    CannonModifierType ModifierType { get; }
    CannonModifierApplicabilityType ModifierApplicabilityType { get; }
    bool Finished { get; }

    void Init(Cannon cannon);

    /// <summary>A second one of a unique kind came.</summary>
    void Reapply(ICannonModifier modifier);

    void Remove();

    void Update(float deltaTime);
}

public enum CannonModifierType
{
    FireRatePowerUpModifier = 0,
    RageModifier = 1,
}

public enum CannonModifierApplicabilityType
{
    Stackable = 0,
    Unique = 1,
}
