namespace Tumbrix.Battle;

/// <summary>Decides what appears at the spawn point that its chunk deals to it, if anything does.</summary>
public abstract class SpawnablesController : Component
{
    /// <summary>What appears is put below the point, and so plays with its chunk.</summary>
    public abstract void Spawn(SpawnPoint spawnPoint);
}
