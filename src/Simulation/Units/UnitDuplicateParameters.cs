namespace Tumbrix.Simulation;

/// <summary>
/// A unit as it was when it touched a gate, for the copies that the gate makes of it.
/// Whoever is done with it may <see cref="Recycle"/> it, so that the next touch needs no new one.
/// </summary>
public sealed class UnitDuplicateParameters
{
    private static readonly Stack<UnitDuplicateParameters> s_Idle = new();

    private bool m_IsIdle;

    public int MaxLife;
    public int CurrentLife;
    public Vector3 Position;
    public Vector3 Direction;
    public Vector3 DefaultDirection;

    /// <summary>What modifiers add to the running speed: an enraged unit's copy runs as fast as the unit.</summary>
    public float AddedSpeed;
    public int OriginalUnitTeam;
    public int UnitTeam;
    public UnitType UnitType;
    public int DefaultDamageToUnits;
    public int DefaultDamageToStructures;
    public int DefaultPushPower;
    public int DamageToUnits;
    public int DamageToStructures;
    public int SpecialDamageToStructures;
    public int PushPower;
    public List<MovementOpti.Boost> Boosts = [];

    /// <summary>The triggers that the unit has touched; its copies don't touch them again.</summary>
    public List<int> Collisions = new(capacity: 8);
    public List<IUnitModifier> AppliedModifiers = [];

    internal static UnitDuplicateParameters Take()
    {
        if (!s_Idle.TryPop(out var parameters))
            return new();
        parameters.m_IsIdle = false;
        return parameters;
    }

    /// <summary>Nobody may use it any more.</summary>
    public void Recycle()
    {
        if (m_IsIdle)
            return;
        m_IsIdle = true;
        Boosts.Clear();
        Collisions.Clear();
        UnitModifier.RecycleAll(AppliedModifiers);
        s_Idle.Push(this);
    }

    internal static void ForgetIdle() => s_Idle.Clear();
}
