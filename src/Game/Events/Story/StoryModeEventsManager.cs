/*
 * Creates the events for the enabled remote configs and finds them by story id. Initialize sends
 * the request for the server's stories and goes on without its answer; Add then gives each story
 * its own data manager and backend. On development devices it also puts cheats on the debug panel,
 * which Dispose takes off again.
 */
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>Holds an event for each story that is switched on.</summary>
public sealed class StoryModeEventsManager(
    ConfigurationProvider<StoryModeConfig> configs,
    StoryManagerSettings settings,
    StoryModeEventData data,
    StoryModeEventsManagerBackend backend,
    Instantiator instantiator
) : IInitialize, IDisposable
{
    private readonly List<StoryModeEvent> m_Events = [];
    private readonly List<StoryEventCheats> m_Cheats = [];

    public IReadOnlyList<StoryModeEvent> Events => m_Events;

    public void Initialize()
    {
        backend.RequestEvents();
        foreach (var config in configs.Configs.Where(config => config.Enabled))
        {
            if (settings.GetSettings(config.StoryId) is { } story)
                Add(config, story);
            else
                ZorvicLogger.LogError($"Trying to access an event {config.StoryId} with no settings. Event will be skipped, review KW");
        }
    }

    /// <summary>
    /// Null for a story that is switched off or has no settings.
    /// </summary>
    public StoryModeEvent? GetEvent(string storyId) => m_Events.Find(story => story.StoryId == storyId);

    public void Dispose()
    {
        foreach (var cheats in m_Cheats)
            DebugPanel.Remove(cheats);
    }

    private void Add(StoryModeConfig config, StorySettings story)
    {
        // The event and its cheats get this same manager, so a cheat changes what the event reads.
        var storyData = new StoryModeEventDataManager(data, story.StoryId);
        var storyEvent = instantiator.New<StoryModeEvent>(config, story, storyData, instantiator.New<StoryModeEventBackend>());
        storyEvent.Initialize();
        m_Events.Add(storyEvent);
        // Only the cheats may follow this line, as the method ends here for players.
        if (!Device.IsDevelopment)
            return;
        m_Cheats.Add(instantiator.New<StoryEventCheats>(storyData, story));
        DebugPanel.Add(m_Cheats[^1]);
    }
}
