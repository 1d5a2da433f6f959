/*
 * Binds RewardsManager with the list of known rewards, and the providers that it looks up by class
 * of definition.
 */
using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.Social;

namespace Tumbrix.Progression;

/// <summary>What can be given, and who gives it.</summary>
public sealed class RewardsInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<RewardsManager>().Args(Content.Get<RewardList>("rewards/all"));
        // Providers are bound by their interfaces, since RewardsManager asks for a list of
        // IRewardProvider. Two with the same DataType would make its ToDictionary throw.
        b.Bind<CoinsRewardProvider>().Interfaces();
        b.Bind<StarsRewardProvider>().Interfaces();
        b.Bind<CardsRewardProvider>().Interfaces();
        b.Bind<UnlockCardRewardProvider>().Interfaces();
        b.Bind<BlueprintsProvider>().Interfaces();
        b.Bind<PowerUpsRewardProvider>().Interfaces();
        b.Bind<UnlockItemRewardProvider>().Interfaces();
        b.Bind<UnlockFeatureRewardProvider>().Interfaces();
        b.BindDebugPage<StarsCheats>();
        b.Bind<CoinsIncomeManager>();
        b.Bind<EndLevelSequenceCoinsRewardProvider>().Interfaces();
        b.Bind<EndLevelSequenceShieldRewardProvider>().Interfaces();
    }
}
