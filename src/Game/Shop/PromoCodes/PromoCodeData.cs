using Tumbrix.Data;

namespace Tumbrix.Shop;

/// <summary>Codes that the player has redeemed: each brings its reward once.</summary>
public sealed class PromoCodeData : BaseData
{
    public List<string> RedeemedCodes { get; set; } = [];

    public override void InitFromDefaults() => RedeemedCodes = [];

    public override void MergeWith(BaseData other) => RedeemedCodes = [.. RedeemedCodes.Union(((PromoCodeData)other).RedeemedCodes)];
}
