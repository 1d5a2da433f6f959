using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>What a champion does with his life. His bridge tells him what happens to his unit.</summary>
public abstract class ChampionBehaviourBase : Component
{
    public abstract bool IsDead { get; }

    public abstract void Init(ChampionData championData, UnitOpti unit, ChampionUiController championUiController);

    /// <summary>Before each tick of the world, until he is dead.</summary>
    public abstract void UpdateBehaviour(float deltaTime);

    public virtual void OnAttacked(int damage, DamageSource damageSource, DamageType damageType, int attackedByTeam) { }

    public abstract void Die(DeathAnim deathAnim, Action? onDeathFinished);

    public abstract void CleanBeforePooling();

    public abstract void Preload();
}
