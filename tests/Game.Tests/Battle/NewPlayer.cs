/*
 * Binds the services that scenes resolve and then fills the player's records with defaults, so a
 * test begins without progress.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Tests;

/// <summary>The records of somebody who has never played, and what else every scene sees.</summary>
internal sealed class NewPlayer : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<GameEventsDispatcher>();
        b.Bind<TimeScaleManager>();
        b.Instance(new GameUnlocks());
        b.Bind<AudioManager>().Args(Content.Get<AudioManagerConfig>("music/volumes"));
        b.Bind<CheatsManager>().Interfaces().Self();
        b.FromScene<PreloadLoadingScreenHandle>();
        b.FromScene<UIFrame>();
        b.Bind<TrackingManager>();
        var player = new PlayerDataInstaller();
        player.Install(b);
        // PlayerDataInstaller owns the list of records, so the same object that bound them is
        // asked for them here.
        foreach (var record in player.Records)
            record.InitFromDefaults();
    }
}
