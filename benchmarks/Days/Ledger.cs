/*
 * Stands in as the game's analytics and keeps nothing but item transactions, summed by item and
 * place. ItemTransaction files each change under gains or costs, and the coin totals and Describe
 * are worked out from those sums whenever they are asked for. The other reports are taken and
 * dropped.
 */
using Tumbrix.Progression;

namespace Tumbrix.Bench.Days;

/// <summary>Sums up what the game reports of its economy: how much of each item came from where, and went where.</summary>
public sealed class Ledger : IAnalytics
{
    private static readonly EGameLocation[] s_Levels = [EGameLocation.level_end, EGameLocation.end_level_sequence, EGameLocation.gameplay];

    /// <summary>
    /// Gains hold positive sums only. Costs keep their minus sign, and a change of zero units lands
    /// there too.
    /// </summary>
    private readonly Dictionary<(Item Item, EGameLocation Place), int> m_Gains = [],
        m_Costs = [];

    public string UserId { get; set; } = "";

    public int GamesPlayed => 0;

    public int CoinsFromLevels => s_Levels.Sum(place => m_Gains.GetValueOrDefault((Item.coins, place)));

    /// <summary>
    /// With 50 coins from level_end, 20 from gameplay and 30 from another place, this is 100 - 70 =
    /// 30.
    /// </summary>
    public int CoinsFromElse => m_Gains.Where(gain => gain.Key.Item == Item.coins).Sum(gain => gain.Value) - CoinsFromLevels;

    public void ItemTransaction(object transaction)
    {
        var change = (ItemTransactionParameters)transaction;
        var sums = change.nbUnits > 0 ? m_Gains : m_Costs;
        // A pair that is not there yet counts as zero, so +10 and then +5 in one place make 15.
        sums[(change.item.Code, change.placement)] = sums.GetValueOrDefault((change.item.Code, change.placement)) + change.nbUnits;
    }

    /// <summary>A line for each item.</summary>
    public IEnumerable<string> Describe() =>
        m_Gains
            .Concat(m_Costs)
            .GroupBy(entry => entry.Key.Item)
            .OrderBy(item => item.Key)
            .Select(item => $"{item.Key}: {string.Join(", ", item.Select(entry => $"{entry.Key.Place} {entry.Value}"))}");

    public void Event(
        string name,
        IReadOnlyDictionary<string, object?>? properties,
        IReadOnlyDictionary<string, object?>? context,
        AnalyticsProviders providers
    ) { }

    public void Funnel(string funnel, string step, IReadOnlyDictionary<string, object?>? properties) { }

    public void GameStarted(object parameters) { }

    public void GameFinished(object parameters) { }

    public void Purchase(string productId, string currency, double amount, string transactionId) { }

    public void Click(string element, string screen) { }
}
