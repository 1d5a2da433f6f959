using Newtonsoft.Json;

namespace Tumbrix.Shop;

/// <summary>Something in the preferences that holds for one day. The fields are named as they are stored.</summary>
public abstract class BaseRecord
{
    public int weekDay,
        day,
        month;

    /// <summary>A new one in place of one that is older, missing or unreadable.</summary>
    public static T Today<T>(string key, DateTime now)
        where T : BaseRecord, new()
    {
        var stored = new T();
        try
        {
            Json.Plain.Fill(stored, Prefs.Text(key, "{}"));
            if (stored.weekDay == (int)now.DayOfWeek && stored.day == now.Day && stored.month == now.Month)
                return stored;
        }
        catch (JsonException e)
        {
            Log.Warn($"{key} can't be read, so its day begins anew: {e.Message}");
        }
        return new()
        {
            weekDay = (int)now.DayOfWeek,
            day = now.Day,
            month = now.Month,
        };
    }

    public void Store(string key) => Prefs.Set(key, Json.Plain.Write(this));
}

public sealed class PromotionCycleRecord : BaseRecord
{
    public List<string> purchasedProducts = [];
}

public sealed class PopupTriggerRecord : BaseRecord
{
    public int placementOccurence;
}
