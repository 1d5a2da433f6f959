/*
 * Keeps a running sum of ad revenue per currency for each length in s_HoursToAggregate, and sends
 * a sum as attribution events once its period has ended. Initialize loads the install time, the
 * last report time and the sums from Prefs, then listens for paid impressions; OnImpression adds
 * to the sums and looks for ended periods. The windows share one last report time, and changes are
 * written back to Prefs at once.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace Tumbrix.Shop;

/// <summary>Sums up what advertisements have earned, and reports it for each 12, 24 and 72 hours since the game was installed.</summary>
public sealed class AggregatedAdTracker(IAds ads, IAttribution attribution, Lifetime lifetime) : IInitialize
{
    private const string InstallTimeKey = "aggr_tracker_install_time_2", // no text
        LastEventSentTimeKey = "aggr_tracker_last_event_sent_time_2", // no text
        RevenuesKey = "aggr_tracker_accumulated_ad_rev_2"; // no text

    /// <summary>
    /// Paired by index with m_Revenues and its stored form, so another order would report stored
    /// sums under other hours.
    /// </summary>
    private static readonly int[] s_HoursToAggregate = [12, 24, 72];

    private Dictionary<string, float>[] m_Revenues = [];
    private long m_InstallTime,
        m_LastEventSentTime;

    private static long Now => (long)(Time.Utc - DateTime.UnixEpoch).TotalSeconds;

    public void Initialize()
    {
        m_InstallTime = ReadTime(InstallTimeKey) ?? WriteNow(InstallTimeKey);
        m_LastEventSentTime = ReadTime(LastEventSentTimeKey) ?? WriteNow(LastEventSentTimeKey);
        m_Revenues = ReadRevenues() ?? Array.ConvertAll(s_HoursToAggregate, _ => new Dictionary<string, float>());
        ads.RevenuePaid.Listen(lifetime, OnImpression);
        // Reports periods that ended while the game wasn't running, without waiting for an
        // impression.
        ReportDueWindows();
    }

    public void OnImpression(AdRevenue revenue)
    {
        if (revenue.Amount != 0)
        {
            foreach (var window in m_Revenues)
                window[revenue.Currency] = window.GetValueOrDefault(revenue.Currency) + (float)revenue.Amount;
            WriteRevenues();
        }
        ReportDueWindows();
    }

    private static long? ReadTime(string key) => long.TryParse(Prefs.Text(key), CultureInfo.InvariantCulture, out long time) ? time : null;

    private static long WriteNow(string key)
    {
        long now = Now;
        Prefs.Set(key, now.ToString(CultureInfo.InvariantCulture));
        return now;
    }

    private static Dictionary<string, float>[]? ReadRevenues()
    {
        try
        {
            var stored = JsonConvert.DeserializeObject<Dictionary<string, float>[]>(Prefs.Text(RevenuesKey));
            return stored?.Count(window => window is not null) == s_HoursToAggregate.Length ? stored : null;
        }
        catch (JsonException e)
        {
            Log.Warn($"{RevenuesKey} can't be read, so the sums begin anew: {e.Message}");
            return null;
        }
    }

    private void WriteRevenues() => Prefs.Set(RevenuesKey, JsonConvert.SerializeObject(m_Revenues));

    /// <summary>A window is due when the period in which the last report fell is over.</summary>
    private void ReportDueWindows()
    {
        bool wasAnyDue = false;
        foreach (var (hours, sums) in s_HoursToAggregate.Zip(m_Revenues))
        {
            long length = hours * 3600L;
            // For 12 hours, 43200 s: with the last report 50000 s after the install, 50000 / 43200
            // gives 1, so the period ends at 2 * 43200 = 86400 s and the window is due from 86401
            // s on.
            if (((m_LastEventSentTime - m_InstallTime) / length + 1) * length >= Now - m_InstallTime)
                continue;
            foreach (var (currency, amount) in sums)
                attribution.Event($"{hours}_accum_ad_revenue", amount, currency);
            sums.Clear();
            wasAnyDue = true;
        }
        if (!wasAnyDue)
            return;
        WriteRevenues();
        // Moved only after the loop, because the windows share it: moved earlier, a 24 hour window
        // that ends together with a 12 hour one would look as if it had been reported already.
        m_LastEventSentTime = WriteNow(LastEventSentTimeKey);
    }
}
