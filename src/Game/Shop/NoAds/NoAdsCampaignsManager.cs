using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>Remote record: which campaigns spare their players the advertisements, and for how long.</summary>
public sealed class NoAdsCampaignsConfig
{
    public bool EnableNoAdsCampaigns = true;

    /// <summary>Anywhere in the campaign's name.</summary>
    public string NoAdsCampaignsSuffix = "[iap-ONLY]";

    public int AmountOfNoAdsDays = 14;
}

/// <summary>A player who came through a marked campaign sees no advertisements for some days, once. They return with the first start after that.</summary>
public sealed class NoAdsCampaignsManager(
    NoAdsCampaignsConfig config,
    NoAdsManager noAds,
    NoAdsCampaignsData data,
    IDateTimeProvider clock,
    IAttribution attribution
) : IInitialize
{
    public void Initialize()
    {
        if (!config.EnableNoAdsCampaigns || data.FirstCampaignEndDate < UnixSeconds(clock.Now))
            RemoveNoAds();
        if (config.EnableNoAdsCampaigns && attribution.Campaign is { } campaign)
            OnCampaignAssignedChange(campaign);
    }

    public void OnCampaignAssignedChange(string campaignName)
    {
        Log.Info($"NoAdsCampaignManager got a campaign {campaignName}");
        if (data.FirstCampaignStartDate != 0 || !campaignName.Contains(config.NoAdsCampaignsSuffix, StringComparison.Ordinal))
            return;
        noAds.AddNoAds(ENoAdsType.NoAdsCampaign, EGameLocation.no_ads_campaign);
        data.FirstCampaignStartDate = UnixSeconds(clock.Now);
        data.FirstCampaignEndDate = UnixSeconds(clock.Now.AddDays(config.AmountOfNoAdsDays));
        data.Save();
        Log.Info("NoAdsCampaignManager campaign activated");
    }

    private static int UnixSeconds(DateTime moment) => int.CreateSaturating((moment.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds);

    private void RemoveNoAds()
    {
        if (!noAds.Has(ENoAdsType.NoAdsCampaign))
            return;
        noAds.RemoveNoAds(ENoAdsType.NoAdsCampaign, EGameLocation.no_ads_campaign);
        Log.Info("NoAdsCampaignManager removed campaign");
    }
}
