using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>The story and its levels. The hub is always there: with no story switched on, it holds none.</summary>
public sealed class StoryModeInstaller : Installer
{
    public override void Install(Bindings b)
    {
        var provider = new ConfigurationProvider<StoryModeConfig>(b.Get<IRemoteConfig>());
        b.Bind<StoryModeEventsManagerBackend>();
        b.Bind<StoryModeEventsManager>().Interfaces().Self().Args(provider, Content.Get<StoryManagerSettings>("story/stories"));
        b.Bind<StoryModeEventSequence>().Interfaces();
        b.Bind<StoryRewards>();
        b.Bind<StoryRewardProvider>().Interfaces();
    }
}
