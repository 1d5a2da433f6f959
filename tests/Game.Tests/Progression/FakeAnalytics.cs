/*
 * Stands in for the analytics service and records item transactions, events and level reports in
 * lists that tests read back. Funnel steps, purchases and clicks are dropped.
 */
using Tumbrix.Progression;

namespace Tumbrix.Tests;

/// <summary>Keeps what was reported.</summary>
internal sealed class FakeAnalytics : IAnalytics
{
    public List<ItemTransactionParameters> Transactions { get; } = [];
    public List<(string Name, IReadOnlyDictionary<string, object?>? Values)> Events { get; } = [];

    /// <summary>Starts and ends of levels.</summary>
    public List<object> Games { get; } = [];

    public string UserId { get; set; } = "";
    public int GamesPlayed => 0;

    /// <summary>
    /// One dictionary is kept per event: the context is stored only when properties is null.
    /// </summary>
    public void Event(
        string name,
        IReadOnlyDictionary<string, object?>? properties,
        IReadOnlyDictionary<string, object?>? context,
        AnalyticsProviders providers
    ) => Events.Add((name, properties ?? context));

    public void Funnel(string funnel, string step, IReadOnlyDictionary<string, object?>? properties) { }

    /// <summary>
    /// The cast makes a test fail with an InvalidCastException if a transaction of another type is
    /// reported.
    /// </summary>
    public void ItemTransaction(object transaction) => Transactions.Add((ItemTransactionParameters)transaction);

    public void GameStarted(object parameters) => Games.Add(parameters);

    public void GameFinished(object parameters) => Games.Add(parameters);

    public void Purchase(string productId, string currency, double amount, string transactionId) { }

    public void Click(string element, string screen) { }
}
