/*
 * Turns the modifiers of a card's definition into ISkillModifier objects once, in the constructor,
 * and applies them in the same order to each unit passed to Apply. Make chooses the class by
 * ECannonSkillType: speed becomes a boost through MovementController, strength a StrengthModifier
 * set through GameController.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>What a cannon's card gives to every unit that it fires.</summary>
public sealed class CannonSkill
{
    private readonly List<ISkillModifier> m_Modifiers;

    /// <summary>
    /// An unknown skill type throws here, before any unit is fired.
    /// </summary>
    public CannonSkill(Cannon cannon, CannonSkillDefinition definition) =>
        m_Modifiers = definition.Modifiers.ConvertAll(modifier => Make(cannon, modifier));

    public void Apply(GenerationalId unitId)
    {
        foreach (var modifier in m_Modifiers)
            modifier.Apply(unitId);
    }

    private static ISkillModifier Make(Cannon cannon, MobModifier modifier) =>
        modifier.Type switch
        {
            ECannonSkillType.Speed => new MobSpeedModifier(cannon, modifier),
            ECannonSkillType.Strength => new MobStrengthModifier(new(modifier.Value, modifier.Duration, cannon.Config.Id)),
            _ => throw new ArgumentOutOfRangeException(nameof(modifier), modifier.Type, "No known skill"),
        };
}

public interface ISkillModifier
{
    void Apply(GenerationalId unitId);
}

/// <summary>A push in the direction in which the cannon looks.</summary>
public sealed class MobSpeedModifier(Thing cannon, MobModifier modifier) : ISkillModifier
{
    /// <summary>
    /// Forward is read at each call, so the push follows where the cannon looks at that moment.
    /// </summary>
    public void Apply(GenerationalId unitId) =>
        MovementController.BoostUnit(
            unitId,
            modifier.Value,
            modifier.Duration,
            cannon.Forward,
            MovementOpti.BoostSource.Cannon,
            ignoreUnitBaseSpeed: false
        );
}

/// <summary>More strength for a time; champions have their own.</summary>
public sealed class MobStrengthModifier(StrengthModifier strengthModifier) : ISkillModifier
{
    /// <summary>
    /// The same StrengthModifier instance, made with the cannon's config Id, is handed over for
    /// each unit.
    /// </summary>
    public void Apply(GenerationalId unitId)
    {
        var unit = GameController.GetUnit(unitId.EntityId);
        if (unit.Type != UnitType.CHAMPION)
            GameController.ApplyModifierToUnit(unit, strengthModifier);
    }
}
