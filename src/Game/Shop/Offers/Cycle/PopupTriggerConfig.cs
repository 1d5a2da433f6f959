namespace Tumbrix.Shop;

[Flags]
public enum TriggerPlacement
{
    /// <summary>The first arrival at the main menu after the game has started.</summary>
    Login = 1,
    EnterMainScreen = 2,
    ProgressFail = 4,
}

/// <summary>At which moments an offer may come, and how often in a day.</summary>
public sealed class PopupTriggerConfig
{
    private const string TriggerRateKey = "TriggerRateKey"; // no text

    public TriggerPlacement TriggerPlacement = TriggerPlacement.EnterMainScreen;
    public bool ReDisplayAfterPurchase;

    /// <summary>The day's first such moment brings an offer, and then each so-manieth.</summary>
    public int TriggerRate
    {
        get;
        set => field = Math.Max(value, 1);
    } = 15;

    /// <summary>Counts the moment.</summary>
    public bool IsRecommendationReady(TriggerPlacement placement, DateTime now)
    {
        if (!TriggerPlacement.HasFlag(placement))
            return false;
        if (TriggerRate < 2)
            return true;
        var record = BaseRecord.Today<PopupTriggerRecord>(TriggerRateKey, now);
        int before = record.placementOccurence++;
        record.Store(TriggerRateKey);
        return before % TriggerRate == 0;
    }

    public static void ClearLocalData() => Prefs.Delete(TriggerRateKey);

    public bool ShouldBeRecommended(bool isProductAlreadyPurchased) => ReDisplayAfterPurchase || !isProductAlreadyPurchased;
}
