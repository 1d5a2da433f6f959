namespace Tumbrix.Engine;

public enum InterstitialState
{
    Unavailable,
    Ready,
    Showing,

    /// <summary>The grace period of a new player.</summary>
    FirstInterstitialTooEarly,

    /// <summary>The last advertisement is too recent.</summary>
    TooSoon,
}

public readonly record struct AdRevenue(string Format, string Placement, string Currency, double Amount);

/// <summary>Advertisements. A premium player sees neither interstitials nor banners.</summary>
public interface IAds
{
    bool IsRewardedAvailable { get; }

    InterstitialState Interstitial { get; }

    bool IsBannerAvailable { get; }

    /// <summary>Premium for good; stored.</summary>
    bool IsPremium { get; set; }

    /// <summary>Premium until the game takes it back; stored.</summary>
    bool HasPremiumPeriod { get; set; }

    Signal SoundStarted { get; }

    Signal SoundEnded { get; }

    Signal<string> InterstitialShown { get; }

    Signal<AdRevenue> RevenuePaid { get; }

    /// <summary>Answers whether the reward was earned.</summary>
    void ShowRewarded(string placement, Action<bool> done);

    void ReportRewardedButtonSeen(string placement);

    /// <summary>Something took the place of a video: the next interstitial keeps its distance all the same.</summary>
    void ReportRewardedShown();

    /// <summary>Answers whether something was shown.</summary>
    void ShowInterstitial(string placement, Action<bool>? done = null);

    /// <summary>Counts as one that was shown, and so ends the grace period.</summary>
    void ReportInterstitialShown();

    /// <summary>Answers the banner's height in points, 0 when none is shown.</summary>
    void ShowBanner(Action<float>? done = null);

    void HideBanner();
}
