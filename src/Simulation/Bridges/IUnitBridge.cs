namespace Tumbrix.Simulation;

/// <summary>The scene object of a unit: the world tells it what happens to the unit.</summary>
public interface IUnitBridge
{
    /// <summary>False once the scene object was destroyed.</summary>
    bool Exists { get; }

    void Place(Vector3 position, int layer, float colliderRadius);

    void SetScale(float scale);

    /// <summary>The unit's records are complete.</summary>
    void SetComponents(GenerationalId unitDataId, UnitData unitData);

    /// <summary>The unit left the world. Give its id back with <see cref="GameController.AddUnitToReusePool"/> when the object returns to its pool.</summary>
    void Die(DeathAnim deathAnim);

    void OnMultiplied();

    void OnAttacked(int damage, DamageSource damageSource, DamageType damageType, int attackedByTeam);

    void OnModifierApplied(UnitModifierType modifierType);

    void OnModifierRemoved(UnitModifierType modifierType);
}
