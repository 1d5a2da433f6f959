/*
 * Trades the units that touch it for bricks, which go to the player's loot. Init scales the pile
 * to the league and starts listening to the detector; each unit that enters then passes through
 * Spend to TakeDamage. Damage too small for a brick is stored for the next hit.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Minigames;

/// <summary>Units that run into it are spent, and knock bricks off for the player.</summary>
public sealed class CastleRaidBrickPile : Component, ICastleRaidInitializable
{
    private const int DefaultDamagePerBrick = 100;

    /// <summary>Both for a league whose multiplier is 1; in others the same damage gives more bricks.</summary>
    public int Bricks = 20,
        DamagePerBrick = DefaultDamagePerBrick;
    public Vector2 Size = Vector2.One;
    public string HitSound = "brick";

    [Inject]
    private IDigLoot m_Loot = null!;

    private CastleRaidUnitDetector m_UnitDetector = null!;
    private int m_AllBricks,
        m_StoredDamage,
        m_RealDamagePerBrick;

    public event Action? OnTakeDamage,
        OnDeath;

    /// <summary>With the share of its bricks that is left.</summary>
    public event Action<float>? OnGiveBricks;

    public int RemainingBricks { get; private set; }

    public void Init(CastleRaidMinigameController controller)
    {
        float multiplier = m_Loot.LeagueMultiplier > 0 ? m_Loot.LeagueMultiplier : 1;
        RemainingBricks = m_AllBricks = Num.Round(multiplier * Bricks);
        // A multiplier of 2 turns 20 bricks at 100 damage into 40 at 50, so emptying the pile
        // takes the same 2000. At least 1, because TakeDamage divides by it.
        m_RealDamagePerBrick = Math.Max(1, Num.Round((DamagePerBrick > 0 ? DamagePerBrick : DefaultDamagePerBrick) / multiplier));
        m_UnitDetector.OnUnitEntered += Spend;
    }

    public void DestroyBrickPile() => Active = false;

    public void TakeDamage(int damage)
    {
        m_StoredDamage += damage;
        Sound.Post(HitSound, this);
        OnTakeDamage?.Invoke();
        if (m_StoredDamage < m_RealDamagePerBrick)
            return;
        // With 100 a brick, 30 stored and a hit of 250 make 280: two bricks, and 80 stays stored.
        // The last hit can't give more than is left.
        int bricks = Math.Min(m_StoredDamage / m_RealDamagePerBrick, RemainingBricks);
        RemainingBricks -= bricks;
        m_StoredDamage %= m_RealDamagePerBrick;
        m_Loot.AddBricks(bricks, Position);
        OnGiveBricks?.Invoke((float)RemainingBricks / m_AllBricks);
        if (RemainingBricks > 0)
            return;
        m_UnitDetector.Disable();
        OnDeath?.Invoke();
    }

    protected override void Build(Builder b) => b.Use(out m_UnitDetector, detector => detector.Size = Size);

    private void Spend(CastleRaidUnit unit)
    {
        // A unit that arrives after the last brick isn't spent.
        if (RemainingBricks <= 0)
            return;
        TakeDamage(unit.SpecialDamageToStructures);
        // Damage equal to its whole health spends the unit, whatever it knocked off.
        unit.ReceiveDamage(unit.Health, DamageSource.Structure);
    }
}
