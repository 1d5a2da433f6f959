/*
 * Declares how game code reports events, funnels, transactions, games and purchases; only Event
 * lets the caller choose the receivers, and it goes to Publisher alone unless told otherwise.
 */
namespace Tumbrix.Engine;

/// <summary>
/// Each value is a bit of its own, so Publisher | Gameplay is 3 and names both; a further provider
/// would need 4.
/// </summary>
[Flags]
public enum AnalyticsProviders
{
    Publisher = 1,
    Gameplay = 2,
}

/// <summary>Tells the publisher what happens in the game.</summary>
public interface IAnalytics
{
    string UserId { get; set; }

    int GamesPlayed { get; }

    void Event(
        string name,
        IReadOnlyDictionary<string, object?>? properties = null,
        IReadOnlyDictionary<string, object?>? context = null,
        AnalyticsProviders providers = AnalyticsProviders.Publisher
    );

    void Funnel(string funnel, string step, IReadOnlyDictionary<string, object?>? properties = null);

    /// <param name="transaction">A record; its public members are sent.</param>
    void ItemTransaction(object transaction);

    void GameStarted(object parameters);

    void GameFinished(object parameters);

    void Purchase(string productId, string currency, double amount, string transactionId);

    void Click(string element, string screen = "");
}
