/*
 * Registers the configs, services, sequence triggers and menus of the attacks between players, so
 * that they reach each other through injection.
 */
using Tumbrix.Core;

namespace Tumbrix.Social;

/// <summary>Attacks between players, revenge and shields.</summary>
public sealed class PvpInstaller : Installer
{
    public override void Install(Bindings b)
    {
        // IRemoteConfig is needed here already, so it must be bound before this installer runs.
        b.Instance(b.Get<IRemoteConfig>().Get<TruePvpConfig>());
        b.Instance(Content.Get<EmojiConfigs>("pvp/emojis")!);
        b.Instance(Content.Get<ReceivedAttacksAnimationSequenceConfig>("pvp/presentation")!);
        b.Bind<PvpUpdateManager>();
        b.Bind<PlayerShields>().Interfaces().Self();
        b.Bind<ShieldsRewardProvider>().Interfaces();
        b.Bind<PvpProfiles>();
        b.Bind<PlunderedBase>();
        // By interface for roles such as IInitialize and IDisposable, and by class for those that
        // inject PvpSync itself.
        b.Bind<PvpSync>().Interfaces().Self();
        b.Bind<ReceivedAttacks>();
        b.Bind<TruePvpManager>().Interfaces().Self();
        b.Bind<RevengedAttackSequenceTrigger>().Interfaces();
        b.Bind<ReceivedAttacksSequenceTrigger>().Interfaces();
        b.Bind<UpdateShieldsSequenceTrigger>().Interfaces();
        b.Bind<PaidAttacks>();
        b.Bind<EmojiMenu>().Interfaces();
        b.Bind<OpponentTooltip>().Interfaces();
        b.BindDebugPage<TruePvpCheats>();
    }
}
