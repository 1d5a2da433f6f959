namespace Tumbrix.Simulation;

/// <summary>Which modifier that a unit already carries is refreshed instead of adding another.</summary>
public enum UnitModifierApplicabilityType
{
    /// <summary>None.</summary>
    Stackable,

    /// <summary>The one of the same type from the same source.</summary>
    UniquePerSource,

    /// <summary>The one of the same type.</summary>
    Unique,
}
