using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>The player's skip tickets. Each takes the place of one video.</summary>
public sealed class SkipetsManager(SkipetsData data, IRemoteConfig remote)
{
    /// <summary>The new total, and the change.</summary>
    public Signal<int, int> OnNbSkipetsUpdated { get; } = new();

    public Signal OnSkipetsPausedChanged { get; } = new();

    /// <summary>A benefit of the club. Without it a pause doesn't count.</summary>
    public bool CanPauseSkipetsUsage { get; set; }

    public int NbSkipetsOwned => data.OwnedAmount;

    public bool AreSkipetsPaused => data.AreSkipetsPaused && CanPauseSkipetsUsage;

    public bool CanSkip => NbSkipetsOwned > 0 && !AreSkipetsPaused;

    public bool WereSkipetsPurchased => data.WereSkipetsPurchased;

    public int NbSkipetsWithNoAds { get; } = remote.Get<SkipetsConfiguration>().NbSkipetsWithNoAds;

    public void Increment(int amount, EGameLocation location, string? subPlacement = null, IReadOnlyDictionary<string, object>? extraParams = null)
    {
        amount = Math.Min(amount, int.MaxValue - NbSkipetsOwned);
        if (amount <= 0)
            return;
        data.WereSkipetsPurchased = true;
        Change(amount, location, subPlacement, extraParams);
    }

    /// <summary>False, with nothing taken, when he has too few.</summary>
    public bool Consume(int amount, EGameLocation location, string? subPlacement)
    {
        if (NbSkipetsOwned < amount)
            return false;
        if (amount > 0)
            Change(-amount, location, subPlacement, null);
        return true;
    }

    public void OnNoAdsPurchaseSuccessful() => Increment(NbSkipetsWithNoAds, EGameLocation.iap, "NoAdsBundle");

    public void PauseSkipetsUsage() => SetPaused(true);

    public void ResumeSkipetsUsage() => SetPaused(false);

    private void SetPaused(bool isPaused)
    {
        data.AreSkipetsPaused = isPaused;
        OnSkipetsPausedChanged.Invoke();
    }

    private void Change(int change, EGameLocation location, string? subPlacement, IReadOnlyDictionary<string, object>? extraParams)
    {
        data.OwnedAmount += change;
        EconomyTracking.Track(location, subPlacement, Item.skipets, change, NbSkipetsOwned, extraParams);
        OnNbSkipetsUpdated.Invoke(NbSkipetsOwned, change);
    }
}

/// <summary>Remote record of the skip tickets.</summary>
public sealed class SkipetsConfiguration
{
    /// <summary>They come with the product that ends the advertisements.</summary>
    public int NbSkipetsWithNoAds = 20;
}
