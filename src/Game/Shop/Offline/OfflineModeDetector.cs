/*
 * Decides whether a level may start without a connection. Holds lets the start pass if
 * IsPlayerOnline says so; otherwise it opens the airplane mode popup, which gets the start as a
 * callback and asks the detector again later. The cheats class shows the conditions one by one and
 * can force the offline answer.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Remote record of play without a connection.</summary>
public sealed class OfflineModeConfiguration
{
    /// <summary>
    /// With this default IsPlayerOnline is true even without a connection, so the gate stops nobody
    /// until the remote record says false or offline mode is forced.
    /// </summary>
    public bool IsPlayerAllowedToPlayOffline = true;

    /// <summary>A page that explains it. Without one the popup has no such button.</summary>
    public string LearnMoreUrl = "";
}

/// <summary>Stops a level whose advertisements could not come. Who would see none anyway counts as online.</summary>
public sealed class OfflineModeDetector(
    ConfigurationProvider<OfflineModeConfiguration> config,
    NoAdsManager noAds,
    LobbarGravlo interstitials,
    IAds ads,
    UIFrame frame
) : IGameStartGate
{
    public bool DEBUG_ForceOfflineMode { get; set; }

    public bool IsPlayerAllowedToPlayOffline => config.Config.IsPlayerAllowedToPlayOffline;
    public bool HasPermanentNoAds => noAds.HasPermanentNoAds;
    public bool HasTemporalNoAds => noAds.HasTemporalNoAds;
    public bool IsGracePeriod => interstitials.IsGracePeriod();
    public bool IsInterstitialAvailable => ads.Interstitial == InterstitialState.Ready;
    public string LearnMoreUrl => config.Config.LearnMoreUrl;

    /// <summary>
    /// Any one reason is enough, and the real connection is asked last. The debug switch outdoes
    /// them all.
    /// </summary>
    public bool IsPlayerOnline() =>
        !DEBUG_ForceOfflineMode
        && (IsPlayerAllowedToPlayOffline || HasPermanentNoAds || HasTemporalNoAds || IsGracePeriod || IsInterstitialAvailable || Device.Online);

    /// <summary>
    /// True means that the start is held and goOn is left to the popup.
    /// </summary>
    public bool Holds(Action goOn)
    {
        if (IsPlayerOnline())
            return false;
        frame.Open<AirplaneModePopup>(new AirplaneModePopupProperties(goOn));
        return true;
    }
}

public sealed class OfflineModeDetectorCheats(OfflineModeDetector detector)
{
    public bool ForceOfflineMode
    {
        get => detector.DEBUG_ForceOfflineMode;
        set => detector.DEBUG_ForceOfflineMode = value;
    }

    public bool IsPlayerAllowedToPlayOffline => detector.IsPlayerAllowedToPlayOffline;
    public bool HasPermanentNoAds => detector.HasPermanentNoAds;
    public bool HasTemporalNoAds => detector.HasTemporalNoAds;
    public bool IsGracePeriod => detector.IsGracePeriod;
    public bool IsInterstitialAvailable => detector.IsInterstitialAvailable;
    /// <summary>
    /// The device's own state, which the force switch does not change.
    /// </summary>
    public bool IsInternetReachable => Device.Online;
}
