using Tumbrix.Battle;

namespace Tumbrix.Events;

/// <summary>Puts a carrier of the story's resource into a chunk, while the story is open to the player. One a chunk at most.</summary>
public sealed class StorySpawnablesController : SpawnablesControllerBase
{
    public string StoryId = "";

    /// <summary>Beyond the list its last entry holds.</summary>
    public List<float> SpawnProbabilityByTier = [];

    /// <summary>One, or none where a chunk is opened alone.</summary>
    [Inject]
    private IReadOnlyList<StoryModeEventsManager> m_Hubs = null!;

    public override void Spawn(SpawnPoint spawnPoint)
    {
        // When all tiers are won, the resource pays for nothing more: it would only take the player's units.
        if (m_Hubs is not [var hub] || hub.GetEvent(StoryId) is not { IsActive: true, DefaultChapter.IsCompleted: false } story)
            return;
        float probability = SpawnProbabilityByTier[Math.Min(story.PlayingTierIndex, SpawnProbabilityByTier.Count - 1)];
        if (probability > 0 && Rng.Float() <= probability && SpawnElementPoint(spawnPoint))
            story.StartCollecting();
    }
}
