using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>Spawns by chance. Each chunk that got nothing makes the next one likelier, also in a later level.</summary>
public sealed class SpawnablesController : SpawnablesControllerBase
{
    public const string IncreaseSpawnableProbabilityKey = "SpawnableProbability";

    /// <summary>Nothing appears before the player has come so far.</summary>
    public int MinimumProgressionIndex;

    /// <summary>0 switches it off.</summary>
    public float ChunkProbability;
    public float IncreaseProbabilityPerEmptyChunk = 0.1f;

    [Inject]
    private ProgressionManager m_ProgressionManager = null!;

    public override void Spawn(SpawnPoint spawnPoint)
    {
        if (CanSpawn(m_ProgressionManager.ProgressionIndex) && Draw())
            SpawnElementPoint(spawnPoint);
    }

    public bool CanSpawn(int progressionIndex) => ChunkProbability != 0 && progressionIndex >= MinimumProgressionIndex;

    /// <summary>One chunk's try.</summary>
    public bool Draw()
    {
        float bonus = Prefs.Float(IncreaseSpawnableProbabilityKey);
        bool spawns = Rng.Float() <= Num.Clamp01(bonus + ChunkProbability);
        Prefs.Set(IncreaseSpawnableProbabilityKey, spawns ? 0 : bonus + IncreaseProbabilityPerEmptyChunk);
        return spawns;
    }
}
