namespace Tumbrix.Simulation;

/// <summary>A designer's definition of a kind of unit.</summary>
public interface IUnitDefinition
{
    /// <summary>The body's radius at scale 1.</summary>
    float ColliderScale { get; }
    DamageSource DamageSource { get; }

    /// <summary>The reach in fights at scale 1.</summary>
    float AttackRadiusMultiplier { get; }
    float DetectionRadius { get; }
    DamageModifiers DamageModifiers { get; }

    /// <summary>The speeds in force now.</summary>
    UnitSpeedConfig SpeedConfig { get; }

    /// <summary>The unit shrinks as it loses life.</summary>
    bool UseScaler { get; }
    float InitialScale { get; }
    float ScalerMinScale { get; }
}
