namespace Tumbrix.Engine;

/// <summary>Offers chosen for this player from what he does and owns.</summary>
public interface IOffers
{
    bool IsStarted { get; }

    void Start(Action done);

    void SetLevel(int level);

    void SetInventory(IReadOnlyDictionary<string, int> owned);

    void Track(string name, IReadOnlyDictionary<string, object?>? properties = null);

    /// <summary>Ids of products for a place in the game, best first.</summary>
    void Recommend(string place, Action<IReadOnlyList<string>> done);
}
