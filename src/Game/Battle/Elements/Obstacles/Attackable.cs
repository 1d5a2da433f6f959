using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The life of an enemy's shooting structure.</summary>
public sealed class Attackable : Component
{
    /// <summary>As the player reads it; negative takes no damage at all.</summary>
    public int DefaultMaxLife = 50;

    public event Action<int>? OnTakenDamage;
    public event Action? OnKilled;

    /// <summary>In hundredths of what the player reads.</summary>
    public int CurrentLife { get; set; }

    public bool IsDeathProtected { get; set; }

    public bool IsAlive => CurrentLife > 0 || IsDeathProtected;

    public void Init() => CurrentLife = (DefaultMaxLife < 0 ? 1 : DefaultMaxLife) * FakeHealthMultiplier.Multiplier;

    public int GetMaxLife() => DefaultMaxLife;

    public void SetMaxLife(int life) => DefaultMaxLife = life;

    /// <summary>Answers whether this blow killed it.</summary>
    public bool TakeDamage(int damage)
    {
        if (!IsAlive)
            return false;
        if (DefaultMaxLife >= 0)
            CurrentLife -= damage;
        bool killed = !IsAlive;
        if (killed)
        {
            CurrentLife = 0;
            OnKilled?.Invoke();
        }
        OnTakenDamage?.Invoke(damage);
        return killed;
    }
}
