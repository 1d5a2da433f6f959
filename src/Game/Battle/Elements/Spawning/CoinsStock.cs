using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The coins of a chest, which damage shakes out of it bit by bit.</summary>
/// <param name="percentages">Least and most of the content that each reference damage pays.</param>
public sealed class CoinsStock(int total, int damageReference, Vector2 percentages, int maxPercentage)
{
    public const int DefaultDamageReference = 100;

    private readonly int m_DamageReference = damageReference > 0 ? damageReference : DefaultDamageReference,
        m_Total = total;
    private int m_AccumulatedDamage;

    public int Left { get; private set; } = total;

    /// <summary>How hard a unit runs into it. A champion, whose strength against structures is in his weapon, shakes out the most that one blow can.</summary>
    public int BlowOf(in UnitOpti unit) => unit.Type == UnitType.CHAMPION ? 100 * m_DamageReference : unit.DamageToStructures;

    /// <summary>Answers the coins that come out; none while the damage is still too little. What is beyond its whole multiples is dropped.</summary>
    public int? TakeDamage(int damage)
    {
        m_AccumulatedDamage += damage;
        if (m_AccumulatedDamage < m_DamageReference)
            return null;
        int times = m_AccumulatedDamage / m_DamageReference;
        m_AccumulatedDamage = 0;
        int coins = (int)(Rng.Float(percentages.X / 100, percentages.Y / 100) * m_Total * times);
        coins = Math.Min(Left, Math.Min(coins, Num.Round(maxPercentage / 100f * m_Total)));
        Left -= coins;
        return coins;
    }
}
