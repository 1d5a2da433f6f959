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
        if (CanSpawn(m_ProgressionManager.ProgressionIndex))
            SpawnElementPoint(spawnPoint);
    }

    /// <summary>Each call is a try, and counts.</summary>
    public bool CanSpawn(int progressionIndex)
    {
        if (ChunkProbability == 0 || progressionIndex < MinimumProgressionIndex)
            return false;
        float bonus = Prefs.Float(IncreaseSpawnableProbabilityKey);
        bool spawns = Rng.Float() <= Num.Clamp01(bonus + ChunkProbability);
        Prefs.Set(IncreaseSpawnableProbabilityKey, spawns ? 0 : bonus + IncreaseProbabilityPerEmptyChunk);
        return spawns;
    }
}
