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
        Content.Get<IncrementalDataServerPersisted>("upgrades/charge-speed")!.SetDependencies(b.Get<PlayerData>());
    }
}
