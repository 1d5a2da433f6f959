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

    public bool IsRecommendationReady(TriggerPlacement placement, DateTime now) =>
        TriggerPlacement.HasFlag(placement) && (TriggerRate < 2 || Today(now).placementOccurence % TriggerRate == 0);

    /// <summary>The moment is over, whether it brought an offer or not.</summary>
    public void Count(TriggerPlacement placement, DateTime now)
    {
        if (!TriggerPlacement.HasFlag(placement) || TriggerRate < 2)
            return;
        var record = Today(now);
        record.placementOccurence++;
        record.Store(TriggerRateKey);
    }

    public static void ClearLocalData() => Prefs.Delete(TriggerRateKey);

    public bool ShouldBeRecommended(bool isProductAlreadyPurchased) => ReDisplayAfterPurchase || !isProductAlreadyPurchased;

    private static PopupTriggerRecord Today(DateTime now) => BaseRecord.Today<PopupTriggerRecord>(TriggerRateKey, now);
}
