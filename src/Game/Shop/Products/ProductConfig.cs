using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>Something that is sold: a file under content/products, in the folder of the feature that sells it.</summary>
public sealed class ProductConfig : Asset
{
    /// <summary>Always in lower case, however the designer has typed it.</summary>
    public string Id
    {
        get;
        set => field = PlatformId(value);
    } = "";

    public double TierPrice;

    /// <summary>Gone after its first purchase, whatever it holds.</summary>
    public bool SoldOnce;

    /// <summary>In the order in which they are given and shown.</summary>
    public List<ProductRewardDefinition> RewardDefinitions = [];

    public IReadOnlyList<ProductRewardDefinition> Rewards => RewardDefinitions;

    public static string PlatformId(string id) => id.ToLowerInvariant();

    public bool IsSameProduct(string id) => Id == id;

    public bool IsSameProduct(ProductConfig other) => Id == other.Id;

    /// <summary>For an offer with amounts of its own: everybody shares the product itself.</summary>
    public ProductConfig Copy() =>
        new()
        {
            Id = Id,
            TierPrice = TierPrice,
            SoldOnce = SoldOnce,
            RewardDefinitions = [.. RewardDefinitions],
        };

    /// <summary>Each reward takes the first quantity of its kind, and can then be bought again and again.</summary>
    public void OverrideRewards(IEnumerable<(ERewardConfigType Type, int Quantity)> productInfos)
    {
        var quantities = productInfos.DistinctBy(info => info.Type).ToDictionary();
        for (int i = 0; i < RewardDefinitions.Count; i++)
            if (RewardDefinitions[i].RewardTypeDef is { } type && quantities.TryGetValue(type.RewardType, out int quantity))
                RewardDefinitions[i] = new(type, quantity);
    }

    public override IEnumerable<string> Validate()
    {
        if (Id.Length == 0)
            yield return "the Id is missing";
        if (TierPrice <= 0)
            yield return "has no TierPrice";
        foreach (string problem in Rewards.SelectMany(reward => reward.Validate()))
            yield return problem;
    }
}

public sealed class ProductRewardDefinition : RewardDefinition
{
    public EProductRewardType ProductRewardType;

    public ProductRewardDefinition() { }

    public ProductRewardDefinition(RewardTypeDefinition typeDef, int amount)
        : base(typeDef, amount) { }
}

public enum EProductRewardType
{
    Consumable = 0,

    /// <summary>The product is sold as long as the player lacks one of these.</summary>
    NonConsumable = 1,

    /// <summary>The product is gone as soon as the player has one of these.</summary>
    Unique = 2,
}
