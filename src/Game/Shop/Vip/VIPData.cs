using Tumbrix.Data;

namespace Tumbrix.Shop;

/// <summary>The player's membership of the club.</summary>
public sealed class VIPData : BaseData
{
    private const string FirstReward = "initialId";

    public EVipType VipType;

    /// <summary>What he has for good.</summary>
    public EVipType LifeTime;

    /// <summary>The member's number, as it stands on his card.</summary>
    public string VipNumber = "";

    public string RewardToGive = FirstReward,
        LastRewardGiven = "";

    /// <summary>None in records from before there was such an announcement.</summary>
    public bool? CanShowSkipetsSelectorBenefitAnnouncement;

    public override void InitFromDefaults()
    {
        VipType = EVipType.None;
        LifeTime = EVipType.None;
        RewardToGive = FirstReward;
        CanShowSkipetsSelectorBenefitAnnouncement = false;
    }

    public override void OnLoaded() =>
        CanShowSkipetsSelectorBenefitAnnouncement = CanShowSkipetsSelectorBenefitAnnouncement is null && VipType == EVipType.Elite;

    public override void MergeWith(BaseData other)
    {
        var o = (VIPData)other;
        if (o.VipType > VipType)
            VipType = o.VipType;
        if (o.LifeTime > LifeTime)
            LifeTime = o.LifeTime;
        VipNumber = o.VipNumber;
        // Rewards bear their dates; the first one none.
        if (LastRewardGiven is "" or FirstReward || o.LastRewardGiven != FirstReward && string.CompareOrdinal(o.LastRewardGiven, LastRewardGiven) > 0)
            LastRewardGiven = o.LastRewardGiven;
        CanShowSkipetsSelectorBenefitAnnouncement = o.CanShowSkipetsSelectorBenefitAnnouncement;
    }
}
