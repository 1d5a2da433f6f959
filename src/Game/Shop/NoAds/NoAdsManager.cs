using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>Keeps the reasons for which the player sees no advertisements, and tells the ad service whether there is one.</summary>
public sealed class NoAdsManager(NoAdsData data, IAds ads, IRemoteConfig remote) : IInitialize
{
    public Signal OnPermanentNoAdsSet { get; } = new();

    /// <summary>The first reason that ends again has come, or the last one has gone.</summary>
    public Signal<bool> OnTemporalNoAdsChange { get; } = new();

    /// <summary>Any purchase ends the advertisements.</summary>
    public bool GiveNoAdsOnPurchase { get; set; } = remote.Get<ShopConfiguration>().GiveNoAdsOnAnyPurchase;

    public bool HasPermanentNoAds => data.PermanentNoAds;

    public bool HasTemporalNoAds => data.NoAdTypes.Count > 0;

    /// <summary>He has nothing to gain from a product that ends the advertisements. A season's pass and a campaign let them come back.</summary>
    public bool HasAdsEnded => HasPermanentNoAds || Has(ENoAdsType.Purchase) || Has(ENoAdsType.Vip);

    public bool CanShowFirstAdExplanationPopup => data.CanShowFirstAdExplanationPopup;

    public bool FirstAdExplanationPopupShown => data.FirstAdExplanationPopupShown;

    public bool FirstAdShown => data.FirstAdShown;

    void IInitialize.Initialize() => UpdateBrokkaPremium();

    public bool Has(ENoAdsType kind) => kind == ENoAdsType.Permanent ? data.PermanentNoAds : data.NoAdTypes.Contains(kind);

    public void AddNoAds(ENoAdsType kind, EGameLocation source, IReadOnlyDictionary<string, object>? extraParams = null)
    {
        if (!Has(kind))
        {
            if (kind == ENoAdsType.Permanent)
                data.PermanentNoAds = true;
            else
                data.NoAdTypes = [.. data.NoAdTypes, kind];
            Track(kind, +1, source, extraParams);
        }
        Mirror();
    }

    /// <summary>What is permanent only developers can take back.</summary>
    public void RemoveNoAds(ENoAdsType kind, EGameLocation source)
    {
        if (kind == ENoAdsType.Permanent)
            data.PermanentNoAds &= !CheatsManager.CheatsAreEnabled();
        else if (Has(kind))
        {
            data.NoAdTypes = data.NoAdTypes.FindAll(other => other != kind);
            Track(kind, -1, source, null);
        }
        Mirror();
    }

    public void SetFirstAdAsShown() => data.FirstAdShown = true;

    public void SetFirstAdExplanationPopupAsShown() => data.FirstAdExplanationPopupShown = true;

    /// <summary>The record may have come from another device, of which the ad service knows nothing.</summary>
    public void UpdateBrokkaPremium()
    {
        data.RemoveDuplicatedFromNoAdsTypes();
        Mirror();
    }

    private void Mirror()
    {
        if (ads.IsPremium != HasPermanentNoAds)
        {
            ads.IsPremium = HasPermanentNoAds;
            OnPermanentNoAdsSet.Invoke();
        }
        if (ads.HasPremiumPeriod != HasTemporalNoAds)
        {
            ads.HasPremiumPeriod = HasTemporalNoAds;
            OnTemporalNoAdsChange.Invoke(HasTemporalNoAds);
        }
    }

    private void Track(ENoAdsType kind, int change, EGameLocation source, IReadOnlyDictionary<string, object>? extraParams)
    {
        var parameters = extraParams?.ToDictionary() ?? [];
        parameters["no_ads_type"] = kind.ToString();
        if (kind == ENoAdsType.Permanent)
            EconomyTracking.Track(source, Item.no_ads, change, 1, parameters);
        else
            EconomyTracking.Track(source, Item.no_ads_temporal, change, data.NoAdTypes.Count, parameters);
    }
}
