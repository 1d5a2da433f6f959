/*
 * Turns each report into one record with time, kind, user and data, and hands it as a line to a
 * LineFile, so nothing leaves the machine. The public methods only choose the kind and shape the
 * data; Write adds the rest. Once the log can't be written, LineFile drops further lines until the
 * process ends, and callers don't notice.
 */
namespace Tumbrix.Engine;

/// <summary>Writes one JSON line for each event to analytics.log in the data folder.</summary>
internal sealed class LocalAnalytics : IAnalytics
{
    private const string GamesKey = "Analytics_GamesPlayed";

    private readonly LineFile m_Lines = new("analytics.log");

    public string UserId { get; set; } = "";

    /// <summary>
    /// Read from Prefs each time, so the count goes on across runs.
    /// </summary>
    public int GamesPlayed => Prefs.Int(GamesKey);

    public void Event(
        string name,
        IReadOnlyDictionary<string, object?>? properties,
        IReadOnlyDictionary<string, object?>? context,
        AnalyticsProviders providers
    ) =>
        Write(
            "event",
            new
            {
                name,
                providers = providers.ToString(),
                properties,
                context,
            }
        );

    public void Funnel(string funnel, string step, IReadOnlyDictionary<string, object?>? properties) =>
        Write(
            "funnel",
            new
            {
                funnel,
                step,
                properties,
            }
        );

    public void ItemTransaction(object transaction) => Write("item", transaction);

    public void GameStarted(object parameters) => Write("game started", parameters);

    public void GameFinished(object parameters)
    {
        // Counted before the line is written, so a game counts even when the log is broken.
        Prefs.Set(GamesKey, GamesPlayed + 1);
        Write("game finished", parameters);
    }

    public void Purchase(string productId, string currency, double amount, string transactionId) =>
        Write(
            "purchase",
            new
            {
                productId,
                currency,
                amount,
                transactionId,
            }
        );

    public void Click(string element, string screen) => Write("click", new { element, screen });

    /// <summary>
    /// The user is read at the time of writing: lines from before UserId is set carry an empty one,
    /// and they are not changed afterwards.
    /// </summary>
    private void Write(string kind, object data) =>
        m_Lines.Add(
            Json.Record.Write(
                new
                {
                    at = Time.Utc,
                    kind,
                    user = UserId,
                    data,
                }
            )
        );
}
