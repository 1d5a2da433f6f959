namespace Tumbrix.Shop;

/// <summary>The catalogue. A product that has a file is in it.</summary>
public sealed class DefaultProducts : Asset
{
    public List<ProductConfig> GetProducts() => [.. Content.All<ProductConfig>()];

    public override IEnumerable<string> Validate() =>
        GetProducts()
            .GroupBy(product => product.Id)
            .Where(twins => twins.Count() > 1)
            .Select(twins => $"{string.Join(" and ", twins)} have the same Id {twins.Key}");
}
