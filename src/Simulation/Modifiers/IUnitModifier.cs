namespace Tumbrix.Simulation;

/// <summary>A timed raise of a unit's numbers. What callers make is a template: the world attaches copies of it.</summary>
public interface IUnitModifier
{
    UnitModifierType ModifierType { get; }
    UnitModifierApplicabilityType ModifierApplicabilityType { get; }
    int SourceId { get; }
    bool Finished { get; }

    void Init(GenerationalId unitId);

    /// <summary>The same modifier arrived again: its time starts anew, its strength stays.</summary>
    void Reapply(IUnitModifier unitModifier);

    void Update(float deltaTime);

    void RemoveFromUnit();

    /// <summary>A fresh modifier with the same settings.</summary>
    IUnitModifier Copy();

    /// <summary>A modifier for a copy of the unit, in the state that this one is in.</summary>
    IUnitModifier Clone(GenerationalId unitId);

    /// <summary>The world is done with this copy, which may serve as the next one.</summary>
    void Recycle() { }
}
