/*
 * Answers advertisement calls from settings without drawing anything. A show method checks
 * availability and then goes through Play, which raises the sound, revenue and closing steps over
 * two posted calls; a refusal is posted too, so callers are never answered within their own call.
 * Premium, for good or until a moment, is kept in Prefs and turns off interstitials and banners
 * but not rewarded videos.
 */
using System.Globalization;

namespace Tumbrix.Engine;

/// <summary>Rewarded advertisements succeed at once; interstitials and banners show nothing unless services.json says so.</summary>
internal sealed class LocalAds(ServiceSettings settings, IAnalytics analytics) : IAds
{
    private const string PremiumKey = "Ads_Premium",
        UntilKey = "Ads_PremiumUntil";

    public bool IsRewardedAvailable => settings.Get("ads.rewarded", true);

    /// <summary>
    /// Off unless settings turn it on, and premium wins over the settings.
    /// </summary>
    public InterstitialState Interstitial =>
        SeesNone || !settings.Get("ads.interstitial", false) ? InterstitialState.Unavailable : InterstitialState.Ready;

    public bool IsBannerAvailable => !SeesNone && settings.Get("ads.banner", 0f) > 0;

    public bool IsPremium
    {
        get => Prefs.Int(PremiumKey) == 1;
        set => Prefs.Set(PremiumKey, value ? 1 : 0);
    }

    public DateTime PremiumUntil
    {
        // The round-trip format keeps the full precision and the kind of the date. A missing or
        // unreadable text gives the earliest date, which means no premium.
        get =>
            DateTime.TryParse(Prefs.Text(UntilKey), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var until)
                ? until
                : DateTime.MinValue;
        set => Prefs.Set(UntilKey, value.ToString("O", CultureInfo.InvariantCulture));
    }

    public event Action? SoundStarted;

    public event Action? SoundEnded;

    public event Action<string>? InterstitialShown;

    public event Action<AdRevenue>? RevenuePaid;

    private bool SeesNone => IsPremium || PremiumUntil > Time.Utc;

    public void ShowRewarded(string placement, Action<bool> done)
    {
        if (IsRewardedAvailable)
            Play("rewarded", placement, () => done(true));
        else
            Later.Call(() => done(false));
    }

    public void ReportRewardedButtonSeen(string placement) =>
        analytics.Event("rewarded_button_seen", new Dictionary<string, object?> { ["placement"] = placement });

    public void ShowInterstitial(string placement, Action<bool>? done)
    {
        if (Interstitial != InterstitialState.Ready)
        {
            Later.Call(() => done?.Invoke(false));
            return;
        }
        Play("interstitial", placement, () =>
        {
            InterstitialShown?.Invoke(placement);
            done?.Invoke(true);
        });
    }

    /// <summary>
    /// The height is worked out when the answer runs, so a premium bought in between already gives
    /// 0.
    /// </summary>
    public void ShowBanner(Action<float>? done) => Later.Call(() => done?.Invoke(IsBannerAvailable ? settings.Get("ads.banner", 0f) : 0));

    public void HideBanner() { }

    private void Play(string format, string placement, Action end)
    {
        // The end is posted from within the start, so that listeners get the two sound signals in
        // separate calls and can mute and restore in that order. Revenue is reported before end,
        // which answers the caller last.
        Later.Call(() =>
        {
            SoundStarted?.Invoke();
            Later.Call(() =>
            {
                SoundEnded?.Invoke();
                RevenuePaid?.Invoke(new(format, placement, "USD", settings.Get("ads.revenue", 0.0)));
                end();
            });
        });
    }
}
