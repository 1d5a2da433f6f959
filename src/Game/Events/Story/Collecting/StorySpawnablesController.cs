using Tumbrix.Battle;

namespace Tumbrix.Events;

/// <summary>Puts a carrier of the story's resource into a chunk, while the story is open to the player. One a chunk at most.</summary>
public sealed class StorySpawnablesController : SpawnablesControllerBase
{
    public string StoryId = "";

    /// <summary>Beyond the list its last entry holds.</summary>
    public List<float> SpawnProbabilityByTier = [];

    [Inject]
    private StoryModeEventsManager m_Stories = null!;

    public override void Spawn(SpawnPoint spawnPoint)
    {
        if (m_Stories.GetEvent(StoryId) is not { IsActive: true } story)
            return;
        float probability = SpawnProbabilityByTier[Math.Min(story.PlayingTierIndex, SpawnProbabilityByTier.Count - 1)];
        if (probability > 0 && Rng.Float() <= probability && SpawnElementPoint(spawnPoint))
            story.StartCollecting();
    }
}
