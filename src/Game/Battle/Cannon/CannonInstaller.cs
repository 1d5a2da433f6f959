/*
 * Prepares cannon data at install time: the remote armory configuration sets the difficulty
 * additions before the cannon configs are bound, and both charge-speed upgrades receive the player
 * data. IRemoteConfig and PlayerData must be obtainable from the bindings by then.
 */
using Tumbrix.Progression;

namespace Tumbrix.Battle;

public sealed class CannonInstaller : Installer
{
    public override void Install(Bindings b)
    {
        var cannons = Content.Get<CannonConfigs>("cannons/all")!;
        var armory = b.Get<IRemoteConfig>().Get<ArmoryConfiguration>();
        cannons.SetCannonDifficultyAdditionAtMaxCannonLevel(armory.CannonDifficultyAdditionMaxLevel, armory.TripleCannonDifficultyAdditionMaxLevel);
        b.Instance(cannons);
        // The player's own, and what the enemy sizes his waves by.
        foreach (string upgrade in new[] { "upgrades/charge-speed", "opponents/charge-speed" })
            Content.Get<IncrementalDataServerPersisted>(upgrade)!.SetDependencies(b.Get<PlayerData>());
    }
}
