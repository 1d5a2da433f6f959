namespace Tumbrix.Engine;

/// <summary>Starts at once, and answers a tracked event with the fixed list that services.json gives for its name.</summary>
internal sealed class LocalOffers(ServiceSettings settings, IAnalytics analytics) : IOffers
{
    public Signal<IReadOnlyList<OfferRecommendation>> RecommendationsReady { get; } = new();

    public void Start(Action<bool> done) => Later.Call(() => done(!settings.Get("offers.fails", false)));

    public void SetLevel(long level) { }

    public void SetInventoryItem(long id, long quantity) { }

    public void Track(string name, IReadOnlyDictionary<string, object?>? properties)
    {
        analytics.Event("offers_" + name, properties);
        if (settings.Get<OfferRecommendation[]>($"offers.{name}", []) is { Length: > 0 } recommendations)
            Later.Call(() => RecommendationsReady.Invoke(recommendations));
    }
}
