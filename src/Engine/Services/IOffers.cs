namespace Tumbrix.Engine;

/// <summary>So much of one kind of thing, which has its id at the service.</summary>
public readonly record struct OfferItem(long Id, int Quantity);

/// <summary>A product of the store, with what it shall hold for this player.</summary>
public sealed record OfferRecommendation(long Id, string ProductId, IReadOnlyList<OfferItem>? Items);

/// <summary>Offers chosen for this player from what he does and owns.</summary>
public interface IOffers
{
    /// <summary>Best first. They come when the service sees fit, after something was tracked.</summary>
    Signal<IReadOnlyList<OfferRecommendation>> RecommendationsReady { get; }

    /// <summary>Answers whether it has started.</summary>
    void Start(Action<bool> done);

    void SetLevel(long level);

    void SetInventoryItem(long id, long quantity);

    void Track(string name, IReadOnlyDictionary<string, object?>? properties = null);
}
