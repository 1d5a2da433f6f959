using Tumbrix.Battle;
using Tumbrix.Simulation;

namespace Tumbrix.Minigames;

/// <summary>Whoever touches the collider of its node is spent, and wears it down.</summary>
public sealed class CastleRaidAttackableObstacle : Component, ICastleRaidInitializable, ITouch2D
{
    /// <summary>As the player reads it; with 0 or less it never breaks and shows no number.</summary>
    public int Health;
    public string DeathEffect = "dig-wall",
        HitSound = "towerHit",
        DeathSound = "wallFall";

    [Inject]
    private EffectPools m_Effects = null!;

    private WorldLabel? m_HealthText;

    /// <summary>No code listens: a chunk's file can wire something to it.</summary>
    public event Action? Hit;

    /// <summary>In hundredths.</summary>
    public int CurrentHealth { get; private set; }

    public void Init(CastleRaidMinigameController controller)
    {
        CurrentHealth = Health * FakeHealthMultiplier.Multiplier;
        m_HealthText?.Show(Health);
    }

    public void OnTouch(Collider2D other)
    {
        if (CastleRaidUnit.Of(other) is not { } unit)
            return;
        ReceiveDamage(unit.DamageToStructures);
        unit.ReceiveDamage(unit.Health, DamageSource.Structure);
    }

    public void ReceiveDamage(int damage)
    {
        Sound.Post(HitSound, this);
        Hit?.Invoke();
        if (Health <= 0)
            return;
        CurrentHealth -= damage;
        m_HealthText?.Show(CurrentHealth / FakeHealthMultiplier.Multiplier);
        if (CurrentHealth > 0)
            return;
        m_Effects.Play(DeathEffect, Position with { Z = -1 });
        Sound.Post(DeathSound);
        Active = false;
    }

    protected override void Build(Builder b)
    {
        if (Health <= 0)
            return;
        b.Use(out WorldLabel text, label =>
        {
            label.Style = "title";
            label.Size = 1.1f;
            label.LocalPosition = new(0, 0, -1.5f);
        });
        m_HealthText = text;
    }
}
