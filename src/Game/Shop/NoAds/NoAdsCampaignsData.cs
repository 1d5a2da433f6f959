using Tumbrix.Data;

namespace Tumbrix.Shop;

/// <summary>Days without advertisements for players of certain campaigns: Unix seconds, 0 for none.</summary>
public sealed class NoAdsCampaignsData : BaseData
{
    public int FirstCampaignStartDate,
        FirstCampaignEndDate;

    public override void InitFromDefaults() => FirstCampaignStartDate = FirstCampaignEndDate = 0;

    public override void MergeWith(BaseData other)
    {
        // The first one counts, on whichever device it was.
        if (
            other is NoAdsCampaignsData { FirstCampaignStartDate: > 0 } o
            && (FirstCampaignStartDate == 0 || o.FirstCampaignStartDate < FirstCampaignStartDate)
        )
        {
            FirstCampaignStartDate = o.FirstCampaignStartDate;
            FirstCampaignEndDate = o.FirstCampaignEndDate;
        }
    }
}
