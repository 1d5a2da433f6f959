namespace Tumbrix.Simulation;

/// <summary>A unit of the battle. Its life is in its <see cref="AttackableOpti"/>, its motion in its <see cref="MovementOpti"/>.</summary>
public struct UnitOpti(GenerationalId id, List<IUnitModifier> modifiers)
{
    public GenerationalId Id = id;

    /// <summary>The side it fights for.</summary>
    public int TeamId;
    public Vector3 Position;

    /// <summary>Where it stood at the last tick, or where it has appeared since.</summary>
    public Vector2 CameFrom;

    /// <summary>Its reach against units and structures.</summary>
    public float AttackRadius;

    /// <summary>Its size against all other triggers, and for areas.</summary>
    public float TriggerCollisionRadius;

    /// <summary>Its strength in fights, used up by them.</summary>
    public int DamageToUnits;
    public DamageSource DamageSource;
    public UnitType Type;

    /// <summary>The side that made it; it chooses its numbers and looks.</summary>
    public int OriginalTeamId;
    public IUnitBridge? Bridge;

    /// <summary>Every copy of the record shares the list.</summary>
    public List<IUnitModifier> Modifiers = modifiers;
    public float DetectionRadius;
    public float DetectionRadiusSqr;
    public float AttackRadiusMultiplier;
    public int DefaultDamageToUnits;
    public int DefaultDamageToStructures;
    public int DamageToStructures;
    public int DefaultSpecialDamageToStructures;

    /// <summary>Against structures that are at zero life and still stand.</summary>
    public int SpecialDamageToStructures;
    public int DefaultPushPower;
    public int PushPower;

    /// <summary>Gates may copy it.</summary>
    public bool Multiplicable;
    public bool CanBeEatenByBlob;
}
