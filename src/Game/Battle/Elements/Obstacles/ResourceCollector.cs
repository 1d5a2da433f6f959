namespace Tumbrix.Battle;

/// <summary>Turns damage into bricks for the player.</summary>
public class ResourceCollector : Component
{
    private const int DamagePerResourceCollected = 100;

    public ResourceCollectionSource Source = ResourceCollectionSource.ResourceCollector;

    [Inject] private GameplayCollectedBricks m_GameplayCollectedBricks = null!;

    private int m_StoredDamage;

    public void GiveResources(int damageTaken) => GiveResources(damageTaken, out _);

    /// <param name="resourcesAmount">Whole bricks, before the level's own rate and cap.</param>
    public void GiveResources(int damageTaken, out int resourcesAmount)
    {
        m_StoredDamage += damageTaken;
        (resourcesAmount, m_StoredDamage) = Math.DivRem(m_StoredDamage, DamagePerResourceCollected);
        if (resourcesAmount > 0) m_GameplayCollectedBricks.AddCollectedResources(new(Source, Position, resourcesAmount));
    }
}
