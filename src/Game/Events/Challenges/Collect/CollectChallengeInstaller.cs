/*
 * Reads the event's configuration and, if the event is enabled, binds its settings, collector,
 * challenge, widget keeper, event and debug page.
 */
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>The challenge to collect at gates. Switched off, it binds nothing: nobody else may ask for it.</summary>
public sealed class CollectChallengeInstaller : Installer
{
    public override void Install(Bindings b)
    {
        // Joins the cheats menu before the check below, so the configuration is listed there even
        // when the event is off.
        var config = new ConfigurationProvider<EventConfiguration>(b.Get<IRemoteConfig>()).AddToCheatsMenu(b.Get<CheatsManager>()).Config;
        if (!config.IsEventEnabled)
            return;
        b.Instance(config);
        b.Instance(Content.Get<EventSettings>("challenges/collect")!);
        b.Bind<CollectChallengeResourcesCollector>();
        b.Bind<Challenge>();
        b.Bind<CollectChallengeUi>();
        b.Bind<CollectionChallengesEvent>().Interfaces().Self();
        b.BindDebugPage<CollectChallengeCheats>();
    }
}

public sealed class CollectChallengeCheats(CollectionChallengesEvent challenges)
{
    public int Points { get; set; } = 100;

    /// <summary>
    /// Hands Points, 100 unless changed, to the event, which adds them and triggers the sequence.
    /// </summary>
    public void AddPoints() => challenges.AddPointsAndTriggerSequence(Points);
}
