using Tumbrix.Simulation;

namespace Tumbrix.Bench.Crowd;

/// <summary>A unit's scene object without a scene: it notes what it hears and returns to its pool at once.</summary>
public sealed class StageUnit : IUnitBridge
{
    public GenerationalId Id { get; private set; }
    public float Scale { get; private set; }
    public int Hits { get; private set; }
    public DeathAnim? Death { get; private set; }
    public bool Exists { get; set; } = true;

    /// <summary>What else happens when it is hit or dies.</summary>
    public Action<StageUnit>? Attacked,
        Dying;

    /// <summary>Where the dead gather.</summary>
    public required Action<StageUnit> Died { get; init; }

    public void Place(Vector3 position, int layer, float colliderRadius) { }

    public void SetScale(float scale) => Scale = scale;

    public void SetComponents(GenerationalId unitDataId, UnitData unitData)
    {
        Id = unitDataId;
        Hits = 0;
        Death = null;
    }

    public void Die(DeathAnim deathAnim)
    {
        Death = deathAnim;
        Dying?.Invoke(this);
        Died(this);
    }

    public void OnMultiplied() { }

    public void OnAttacked(int damage, DamageSource damageSource, DamageType damageType, int attackedByTeam)
    {
        Hits++;
        Attacked?.Invoke(this);
    }

    public void OnModifierApplied(UnitModifierType modifierType) { }

    public void OnModifierRemoved(UnitModifierType modifierType) { }
}
