/*
 * Stores the reasons and the first-advert flags that NoAdsManager reads and writes.
 * InitFromDefaults seeds a new record from Ads, so Ads must be set before it runs, or the player
 * starts with no reason at all. MergeWith joins two records so that neither side loses a reason or
 * a popup already seen.
 */
using Newtonsoft.Json;
using Tumbrix.Data;

namespace Tumbrix.Shop;

/// <summary>What spares the player advertisements, and whether the first one was explained to him.</summary>
public sealed class NoAdsData : BaseData
{
    /// <summary>Those that end again.</summary>
    public List<ENoAdsType> NoAdTypes
    {
        get;
        // Assign a new list instead of altering this one in place, since only an assignment passes
        // through Change.
        set => Change(ref field, value);
    } = [];

    public bool PermanentNoAds
    {
        get;
        set => Change(ref field, value);
    }

    public bool CanShowFirstAdExplanationPopup
    {
        get;
        set => Change(ref field, value);
    } = true;

    public bool FirstAdExplanationPopupShown
    {
        get;
        set => Change(ref field, value);
    }

    public bool FirstAdShown
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Knows what a player had before there was a record.</summary>
    [JsonIgnore]
    public IAds? Ads { get; set; }

    public void RemoveDuplicatedFromNoAdsTypes()
    {
        if (NoAdTypes.Distinct().Count() != NoAdTypes.Count)
            NoAdTypes = [.. NoAdTypes.Distinct()];
    }

    public override void InitFromDefaults()
    {
        PermanentNoAds = Ads?.IsPremium == true;
        // Ads tells only that some period is running, not its reason, so it is recorded as Season.
        NoAdTypes = Ads?.HasPremiumPeriod == true ? [ENoAdsType.Season] : [];
        CanShowFirstAdExplanationPopup = true;
        FirstAdExplanationPopupShown = false;
        FirstAdShown = false;
    }

    public override void MergeWith(BaseData other)
    {
        if (other is not NoAdsData o)
            return;
        PermanentNoAds |= o.PermanentNoAds;
        NoAdTypes = [.. NoAdTypes.Union(o.NoAdTypes)];
        FirstAdExplanationPopupShown |= o.FirstAdExplanationPopupShown;
        FirstAdShown |= o.FirstAdShown;
        // Joined with "and", unlike the others: a refusal on either side must hold.
        CanShowFirstAdExplanationPopup &= o.CanShowFirstAdExplanationPopup;
    }
}
