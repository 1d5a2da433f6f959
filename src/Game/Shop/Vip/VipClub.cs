/*
 * Keeps the rules of membership over the saved VIPData. Grants come in through SetSubscription and
 * end in Change, which saves the new state, applies its effects, tells the server and then signals
 * the listeners. Whether a daily reward is due rests on two ids: RewardToGive, which
 * VipClubBackend takes from the server, and LastRewardGiven, which a claim sets.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The player's membership. Its tier changes only with what he is given, and never falls below what he has for life.</summary>
public sealed class VipClub(
    VIPData data,
    VipClubBackend backend,
    VipBenefitsProvider benefits,
    UIFrame frame,
    IRemoteConfig remote,
    Lifetime lifetime
) : IVipClub, IInitialize
{
    private readonly VIPRemoteConfig m_Config = remote.Get<VIPRemoteConfig>();

    public Signal OnSubscriptionChange { get; } = new();

    /// <summary>The server has answered.</summary>
    public Signal OnUpdated { get; } = new();

    public EVipType VipType => data.VipType;

    public EVipType LifeTimeVipType => data.LifeTime;

    public string VipNumber => data.VipNumber;

    public bool IsLifetime => LifeTimeVipType != EVipType.None;

    /// <summary>
    /// With Gold for life, a present tier of Elite is monthly, while a present tier of Gold is not.
    /// </summary>
    public bool IsMonthly => VipType > LifeTimeVipType;

    public bool IsFreeMultiply => VipType == EVipType.Elite;

    /// <summary>
    /// Members keep their access even when the remote record closes the club to others.
    /// </summary>
    public bool HasAccess => VipType != EVipType.None || m_Config.IsEnabled;

    public bool CanGiveRewards => VipType != EVipType.None && data.RewardToGive != data.LastRewardGiven;

    public bool CanShowSkipetsSelectorBenefitAnnouncement => data.CanShowSkipetsSelectorBenefitAnnouncement == true;

    public string RewardsTime => backend.RewardsTime;

    void IInitialize.Initialize()
    {
        // Only the benefits are applied again at start. UpdateRewards would grant the subscription
        // rewards a second time.
        benefits.SetVipBenefits(VipType);
        backend.OnUpdated.Listen(lifetime, OnUpdated.Invoke);
        App.FocusChanged.Listen(lifetime, OnFocusChanged);
    }

    public void OpenMainScreen(EVipType type) => frame.Open<VIPMainScreen>(new VIPMainScreenProperties(type));

    /// <summary>
    /// A term that is not for life leaves the lifetime tier as it was.
    /// </summary>
    public void SetSubscription(EVipType type, EDuration duration) => Change(type, duration == EDuration.Lifetime ? type : LifeTimeVipType);

    public void ClaimDailyReward()
    {
        if (!CanGiveRewards)
            return;
        benefits.GiveDailyReward(VipType);
        // Equal ids make CanGiveRewards false until the server names another reward. This has to
        // come before Sync, which sends the id as the acknowledgement.
        data.LastRewardGiven = data.RewardToGive;
        data.Save();
        Sync(forced: true);
    }

    public void Sync(bool forced)
    {
        if (HasAccess)
            backend.Sync(forced);
    }

    public void MarkSkipetsSelectorBenefitAnnouncementAsShown()
    {
        data.CanShowSkipetsSelectorBenefitAnnouncement = false;
        data.Save();
    }

    internal void Change(EVipType type, EVipType lifeTimeType)
    {
        // With Elite for life, a month of Gold is lifted back to Elite here, and the next check
        // then finds nothing changed.
        if (type < LifeTimeVipType)
            type = LifeTimeVipType;
        if (type == VipType && lifeTimeType == LifeTimeVipType)
            return;
        // Both fields are written before the calls below, because the benefits and the sync read
        // the tier back from the data.
        data.VipType = type;
        data.LifeTime = lifeTimeType;
        data.Save();
        benefits.UpdateRewards(VipType);
        benefits.SetVipBenefits(VipType);
        Sync(forced: true);
        // Listeners ask the club for its tier, so they are told last, when all is in place.
        OnSubscriptionChange.Invoke();
    }

    private void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus)
            Sync(forced: false);
    }
}
