/*
 * Answers offers from settings: Recommend looks up the list for a place in a later frame and gives
 * an empty one if none is set, while Track only passes the event on to analytics.
 */
namespace Tumbrix.Engine;

/// <summary>Starts at once and recommends the fixed list that services.json gives for the place.</summary>
internal sealed class LocalOffers(ServiceSettings settings, IAnalytics analytics) : IOffers
{
    public bool IsStarted { get; private set; }

    public void Start(Action done) =>
        Later.Call(() =>
        {
            // Set before done runs, so that the caller already finds it true there.
            IsStarted = true;
            done();
        });

    public void SetLevel(int level) { }

    public void SetInventory(IReadOnlyDictionary<string, int> owned) { }

    public void Track(string name, IReadOnlyDictionary<string, object?>? properties) => analytics.Event("offers_" + name, properties);

    public void Recommend(string place, Action<IReadOnlyList<string>> done) => Later.Call(() => done(settings.Get<string[]>($"offers.{place}", [])));
}
