using System.Globalization;

namespace Tumbrix.Engine;

/// <summary>Cards in place of advertisements: a few videos that come back one by one, a rare interstitial for old hands, a strip for a banner.</summary>
internal sealed class LocalAds(ServiceSettings settings, IAnalytics analytics, Audience audience, IStandInScreens? screens = null) : IAds, IInitialize
{
    private const string PremiumKey = "Ads_Premium",
        PremiumPeriodKey = "Ads_PremiumPeriod",
        AllVideosBackKey = "Ads_AllVideosBack",
        LastInterstitialKey = "Ads_LastInterstitial";

    /// <summary>
    /// Kept in memory only. After a start it is the year 1, so no video holds an interstitial back.
    /// </summary>
    private DateTime m_LastVideo;
    private bool m_IsShowing;

    public Signal SoundStarted { get; } = new();

    public Signal SoundEnded { get; } = new();

    public Signal<string> InterstitialShown { get; } = new();

    public Signal<AdRevenue> RevenuePaid { get; } = new();

    /// <summary>
    /// One video is free while the wait for all is no longer than the others take. With 5 videos of
    /// 3 hours the limit is 12 hours: after four in a row the fifth may still play, after it 15
    /// hours are left and the next comes 3 hours later.
    /// </summary>
    public bool IsRewardedAvailable => settings.Get("ads.rewarded", true) && Videos > 0 && UntilAllVideosAreBack <= VideoReturn * (Videos - 1);

    public InterstitialState Interstitial
    {
        get
        {
            if (m_IsShowing)
                return InterstitialState.Showing;
            // The level counts only until a first interstitial has been stored; from then on a
            // player below it is judged by the later checks alone.
            if (!Prefs.Has(LastInterstitialKey) && audience.Level < settings.Get("ads.interstitialFromLevel", 120))
                return InterstitialState.FirstInterstitialTooEarly;
            if (SeesNone || !settings.Get("ads.interstitial", true))
                return InterstitialState.Unavailable;
            bool isTooSoon =
                Since(Moment(LastInterstitialKey)).TotalHours < settings.Get("ads.interstitialHours", 20.0)
                || Since(m_LastVideo).TotalSeconds < settings.Get("ads.secondsAfterVideo", 60.0);
            return isTooSoon ? InterstitialState.TooSoon : InterstitialState.Ready;
        }
    }

    public bool IsBannerAvailable => !SeesNone && BannerHeight > 0;

    public bool IsPremium
    {
        get => Prefs.Int(PremiumKey) == 1;
        set => Prefs.Set(PremiumKey, value ? 1 : 0);
    }

    public bool HasPremiumPeriod
    {
        get => Prefs.Int(PremiumPeriodKey) == 1;
        set => Prefs.Set(PremiumPeriodKey, value ? 1 : 0);
    }

    private bool SeesNone => IsPremium || HasPremiumPeriod;

    private float BannerHeight => settings.Get("ads.banner", 50f);

    private int Videos => settings.Get("ads.videos", 5);

    private TimeSpan VideoReturn => TimeSpan.FromHours(settings.Get("ads.videoHours", 3.0));

    /// <summary>
    /// A moment that is past or was never stored gives zero, so idle time can't save up more than
    /// the full number of videos.
    /// </summary>
    private TimeSpan UntilAllVideosAreBack => TimeSpan.FromTicks(Math.Max(0, (Moment(AllVideosBackKey) - Time.Utc).Ticks));

    /// <summary>A clock that was set back costs no more than all videos do.</summary>
    void IInitialize.Initialize()
    {
        // With 5 videos of 3 hours, a moment that lies 48 hours ahead after a clock change is cut
        // to 15.
        var latest = Time.Utc + VideoReturn * Videos;
        if (Moment(AllVideosBackKey) > latest)
            Store(AllVideosBackKey, latest);
    }

    public void ShowRewarded(string placement, Action<bool> done)
    {
        if (m_IsShowing || !IsRewardedAvailable)
        {
            Later.Call(() => done(false));
            return;
        }
        float seconds = settings.Get("ads.videoSeconds", 5f);
        m_IsShowing = true;
        if (screens is null || seconds <= 0)
            End(isWatched: true);
        else
            // Waiting for nothing is a joke that is told once.
            screens.ShowVideo(Prefs.Has(AllVideosBackKey) ? 0 : seconds, End);

        // The flag stays set until this posted call runs. It is cleared before done, so the caller
        // may ask for the next advertisement from there.
        void End(bool isWatched) =>
            Later.Call(() =>
            {
                Finish("rewarded", placement);
                if (isWatched)
                {
                    // Adds to the wait that is left: with 4 hours to go and 3 for a video, the
                    // moment moves to 7 hours from now. A video that was broken off costs nothing.
                    Store(AllVideosBackKey, Time.Utc + UntilAllVideosAreBack + VideoReturn);
                    ReportRewardedShown();
                }
                done(isWatched);
            });
    }

    public void ReportRewardedButtonSeen(string placement) =>
        analytics.Event("rewarded_button_seen", new Dictionary<string, object?> { ["placement"] = placement });

    public void ReportRewardedShown() => m_LastVideo = Time.Utc;

    public void ShowInterstitial(string placement, Action<bool>? done)
    {
        if (Interstitial != InterstitialState.Ready)
        {
            Later.Call(() => done?.Invoke(false));
            return;
        }
        // Stored before the screen opens, so the hours until the next one run from the start of
        // this one, not from its closing.
        ReportInterstitialShown();
        m_IsShowing = true;
        if (screens is null)
            End();
        else
            screens.ShowInterstitial(End);

        void End() =>
            Later.Call(() =>
            {
                Finish("interstitial", placement);
                InterstitialShown.Invoke(placement);
                done?.Invoke(true);
            });
    }

    public void ReportInterstitialShown() => Store(LastInterstitialKey, Time.Utc);

    public void ShowBanner(Action<float>? done)
    {
        // Zero tells the caller to keep no room free. Without screens the height is answered all
        // the same.
        float height = IsBannerAvailable ? BannerHeight : 0;
        if (height > 0)
            screens?.ShowBanner(height);
        Later.Call(() => done?.Invoke(height));
    }

    public void HideBanner() => screens?.HideBanner();

    private void Finish(string format, string placement)
    {
        m_IsShowing = false;
        RevenuePaid.Invoke(new(format, placement, LocalStore.Currency, settings.Get("ads.revenue", 0.0)));
    }

    /// <summary>Either way, so that a clock that was set far back holds nothing up.</summary>
    private static TimeSpan Since(DateTime moment) => (Time.Utc - moment).Duration();

    /// <summary>
    /// Ticks as text; a missing or unreadable value gives the year 1, which reads as long ago.
    /// </summary>
    private static DateTime Moment(string key) =>
        long.TryParse(Prefs.Text(key), out long ticks) && ticks > 0 ? default(DateTime).Plus(new(ticks)) : default;

    private static void Store(string key, DateTime moment) => Prefs.Set(key, moment.Ticks.ToString(CultureInfo.InvariantCulture));
}
