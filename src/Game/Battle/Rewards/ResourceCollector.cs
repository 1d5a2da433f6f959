namespace Tumbrix.Battle;

/// <summary>Turns damage into bricks: one for each point of life that the player reads.</summary>
public sealed class ResourceCollector(
    GameplayCollectedBricks bricks,
    Thing place,
    ResourceCollectionSource source = ResourceCollectionSource.ResourceCollector
)
{
    private const int DamagePerResourceCollected = 100;

    private int m_StoredDamage;

    /// <summary>Answers the whole bricks before the level's rate and limit.</summary>
    public int GiveResources(int damageTaken)
    {
        m_StoredDamage += damageTaken;
        int amount = m_StoredDamage / DamagePerResourceCollected;
        m_StoredDamage %= DamagePerResourceCollected;
        if (amount > 0)
            bricks.AddCollectedResources(new(source, place.Position, amount));
        return amount;
    }
}
