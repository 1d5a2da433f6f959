namespace Tumbrix.Engine;

public enum InterstitialState
{
    Unavailable,
    Ready,
    Showing,
}

public readonly record struct AdRevenue(string Format, string Placement, string Currency, double Amount);

/// <summary>Advertisements. A premium player sees neither interstitials nor banners.</summary>
public interface IAds
{
    bool IsRewardedAvailable { get; }

    InterstitialState Interstitial { get; }

    bool IsBannerAvailable { get; }

    bool IsPremium { get; set; }

    /// <summary>A premium time that ends by itself; stored.</summary>
    DateTime PremiumUntil { get; set; }

    event Action SoundStarted;

    event Action SoundEnded;

    event Action<string> InterstitialShown;

    event Action<AdRevenue> RevenuePaid;

    /// <summary>Answers whether the reward was earned.</summary>
    void ShowRewarded(string placement, Action<bool> done);

    void ReportRewardedButtonSeen(string placement);

    /// <summary>Answers whether something was shown.</summary>
    void ShowInterstitial(string placement, Action<bool>? done = null);

    /// <summary>Answers the banner's height in points, 0 when none is shown.</summary>
    void ShowBanner(Action<float>? done = null);

    void HideBanner();
}
