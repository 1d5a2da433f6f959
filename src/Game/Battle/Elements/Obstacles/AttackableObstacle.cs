using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>An obstacle with health, that units can break.</summary>
public class AttackableObstacle : Obstacle, ICheckedContent
{
    /// <summary>As the player reads it; 0 or less can't be destroyed.</summary>
    public int Health = 10;
    public bool SpecialDamageTaken, IsDeathProtected;
    public string OnDeathParticles = "bricks";
    public WorldLabel? HealthText;

    [Inject] private EffectPools m_Effects = null!;

    private int m_CurrentHealth;

    public event Action<int>? onTakenDamage;

    /// <summary>For what chunk files wire to it.</summary>
    public event Action? Hit, Died;

    /// <summary>In hundredths of what the player reads.</summary>
    public int CurrentHealth
    {
        get => m_CurrentHealth;
        set
        {
            m_CurrentHealth = value;
            HealthText?.Show(FakeHealthMultiplier.Shown(value));
        }
    }

    public override void ActivateInChunk(bool activate)
    {
        if (CurrentHealth > 0) base.ActivateInChunk(activate);
    }

    public override bool TakeDamageFromGameController(int damage)
    {
        CurrentHealth -= damage;
        Hit?.Invoke();
        onTakenDamage?.Invoke(damage);
        if (Health <= 0 || CurrentHealth > 0) return false;
        m_Effects.Play(OnDeathParticles, Position);
        Died?.Invoke();
        Active = false;
        return true;
    }

    public IEnumerable<string> Validate()
    {
        if (Health <= 0 && !IsDeathProtected) yield return "has no health, so no unit can break it";
    }

    protected override void OnCreate()
    {
        int stored = FakeHealthMultiplier.Multiplier * (int)(GeneralSettings.ShootMultiplier * Health);
        CurrentHealth = Health > 0 && stored <= 0 ? 1 : stored;
        Register();
    }

    protected virtual void Register() => Bridge.Init(this, CurrentHealth, interactWithAlly: true, interactWithEnemy: true, SpecialDamageTaken, IsDeathProtected);
}
