using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The game's one way to interstitials and banners. Whether the player is spared them, the ad service knows by itself.</summary>
public sealed class LobbarGravlo(IAds ads, IRemoteConfig remote, TimeScaleManager time, Lazy<FirstAdExplanationManager> explanation) : IDisposable
{
    private bool m_IsBannerWanted;

    /// <summary>The player is too new for interstitials.</summary>
    public bool IsGracePeriod() => ads.Interstitial == InterstitialState.FirstInterstitialTooEarly;

    /// <summary>The game stands still behind it. Where the player has yet to be told of them, it doesn't come, nor complete.</summary>
    public void ShowInterstitial(Action? onComplete, string interstitialType)
    {
        if (!explanation.Value.CanShowFsAd())
            return;
        // A call of its own for each: one that is refused while another shows must not end that one's standstill.
        object standstill = new();
        if (ads.Interstitial == InterstitialState.Ready)
            time.AnimateToTimeScale(standstill, 0, 0);
        ads.ShowInterstitial(interstitialType, _ =>
        {
            time.AnimateToTimeScale(standstill, 1, 0);
            onComplete?.Invoke();
        });
    }

    public void ShowBanner(Action? onBannerShown)
    {
        if (remote.Get<RemoteConfig>().disableBanner)
        {
            HideBanner();
            return;
        }
        m_IsBannerWanted = true;
        ads.ShowBanner(points =>
        {
            // The answer may come when the level is over.
            if (!m_IsBannerWanted || points <= 0)
                return;
            SafeArea.BannerHeightInPixels = InPixels(points);
            onBannerShown?.Invoke();
        });
    }

    public void HideBanner()
    {
        m_IsBannerWanted = false;
        ads.HideBanner();
        SafeArea.BannerHeightInPixels = 0;
    }

    public static float InPixels(float points) => Screen.Dpi / 160 * points;

    void IDisposable.Dispose() => HideBanner();
}
