using Tumbrix.Core;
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
    IDateTimeProvider clock,
    Lifetime lifetime
) : IVipClub, IInitialize, ITick
{
    private static readonly TimeSpan s_Month = TimeSpan.FromDays(30);

    private readonly VIPRemoteConfig m_Config = remote.Get<VIPRemoteConfig>();

    public Signal OnSubscriptionChange { get; } = new();

    /// <summary>The server has answered.</summary>
    public Signal OnUpdated { get; } = new();

    public EVipType VipType => data.CurrentType;

    public EVipType LifeTimeVipType => data.LifeTime;

    public string VipNumber => data.VipNumber;

    public bool IsLifetime => LifeTimeVipType != EVipType.None;

    public bool IsMonthly => VipType > LifeTimeVipType;

    /// <summary>Of a month that runs.</summary>
    public TimeSpan MonthRemaining => MonthEnd - clock.ServerNow;

    public bool IsFreeMultiply => VipType == EVipType.Elite;

    public bool HasAccess => VipType != EVipType.None || m_Config.IsEnabled;

    public bool CanGiveRewards => VipType != EVipType.None && data.RewardToGive != data.LastRewardGiven;

    public bool CanShowSkipetsSelectorBenefitAnnouncement => data.CanShowSkipetsSelectorBenefitAnnouncement == true;

    public string RewardsTime => backend.RewardsTime;

    private DateTime MonthEnd => StoredTime.BeganSince(data.MonthEnd.Plus(-s_Month), data.MonthSince).Plus(s_Month);

    private bool HasMonthEnded => data.VipType > LifeTimeVipType && MonthEnd <= clock.ServerNow;

    void IInitialize.Initialize()
    {
        // It was bought when months had no end yet.
        if (IsMonthly && data.MonthEnd == default)
            BeginMonth();
        FollowClock();
        data.IsMonthOver = HasMonthEnded;
        benefits.SetVipBenefits(VipType);
        backend.OnUpdated.Listen(lifetime, OnUpdated.Invoke);
        App.FocusChanged.Listen(lifetime, OnFocusChanged);
    }

    public void OpenMainScreen(EVipType type) => frame.Open<VIPMainScreen>(new VIPMainScreenProperties(type));

    /// <summary>Nobody pays for another month here, so none follows by itself. One that was over by a wrong clock goes on.</summary>
    void ITick.Tick()
    {
        FollowClock();
        if (HasMonthEnded == data.IsMonthOver)
            return;
        data.IsMonthOver = !data.IsMonthOver;
        OnChanged();
    }

    public void SetSubscription(EVipType type, EDuration duration)
    {
        if (duration != EDuration.Lifetime)
            BeginMonth();
        Change(type, duration == EDuration.Lifetime ? type : LifeTimeVipType);
    }

    /// <param name="type">For which it was offered: his month may be over since.</param>
    public void ClaimDailyReward(EVipType type)
    {
        if (data.RewardToGive == data.LastRewardGiven)
            return;
        benefits.GiveDailyReward(type);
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
        if (type < LifeTimeVipType)
            type = LifeTimeVipType;
        if (type == VipType && lifeTimeType == LifeTimeVipType)
            return;
        data.VipType = type;
        data.LifeTime = lifeTimeType;
        data.IsMonthOver = HasMonthEnded;
        data.Save();
        OnChanged();
    }

    private void OnChanged()
    {
        benefits.UpdateRewards(VipType);
        benefits.SetVipBenefits(VipType);
        Sync(forced: true);
        OnSubscriptionChange.Invoke();
    }

    private void FollowClock()
    {
        if (StoredTime.Follow(data.MonthEnd.Plus(-s_Month), ref data.MonthSince, clock.ServerNow))
            data.Save();
    }

    private void BeginMonth()
    {
        data.MonthEnd = clock.ServerNow + s_Month;
        data.MonthSince = default;
        data.Save();
    }

    private void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus)
            Sync(forced: false);
    }
}
