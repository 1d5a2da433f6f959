/*
 * Registers the club's settings, services, sequences and debug page, and defines its remote
 * record.
 */
using Tumbrix.Core;

namespace Tumbrix.Shop;

/// <summary>The VIP club.</summary>
public sealed class VipInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Instance(Content.Get<VipClubSettings>("shop/vip")!);
        // Bound under its own type too, because VipClub asks for the class and not for an
        // interface.
        b.Bind<VipClubBackend>().Interfaces().Self();
        b.Bind<VipBenefitsProvider>();
        b.Bind<VipClub>().Interfaces().Self();
        b.Bind<VipClubGameModifier>().Interfaces();
        b.Bind<VipClubSkipetsSelectorBenefitAnnouncementSequence>().Interfaces();
        b.Bind<DailyRewardsSequence>().Interfaces();
        b.Bind<VipRewardProvider>().Interfaces();
        b.Bind<VipCardOffer>().Interfaces();
        b.BindDebugPage<VipCheats>();
    }
}

/// <summary>Remote record of the club.</summary>
public sealed class VIPRemoteConfig
{
    /// <summary>
    /// The club is open unless the record says otherwise.
    /// </summary>
    public bool IsEnabled = true;
}
