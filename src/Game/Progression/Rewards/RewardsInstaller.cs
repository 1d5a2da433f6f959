using Tumbrix.Shop;

namespace Tumbrix.Progression;

/// <summary>What can be given, who gives it, and the cards of the player.</summary>
public sealed class RewardsInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<CoinsRewardProvider>().Interfaces();
        b.Bind<RewardsManager>().Args(Content.Get<RewardList>("rewards/all"));
        b.Bind<StarterArmory>().Interfaces().Args(Content.Get<ArmoryCardsConfig>("cards/all"), Content.Get<CardTierProgressionProfile>("cards/tiers"));
        b.Bind<CoinsIncomeManager>();
        b.Bind<EndLevelSequenceCoinsRewardProvider>().Interfaces();
    }
}
