namespace Tumbrix.Battle;

/// <summary>Decides what appears at the spawn point that its chunk deals to it, if anything does.</summary>
public abstract class SpawnablesControllerBase : Component
{
    public Spawner Spawner = null!;

    /// <summary>What appears is put below the point, and so plays with its chunk.</summary>
    public abstract void Spawn(SpawnPoint spawnPoint);

    public bool SpawnElementPoint(SpawnPoint spawnPoint)
    {
        if (Spawner.GetRandomElement() is not { } spawnable)
            return false;
        Create(spawnable.Prefab, spawnPoint);
        return true;
    }
}
