using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Tells the player once that there are advertisements. Placed before the first one, it holds them back until he knows.</summary>
public sealed class FirstAdExplanationManager(
    FirstAdExplanationConfiguration config,
    NoAdsManager noAds,
    IAds ads,
    LobbarGravlo interstitials,
    UIFrame frame,
    Lifetime lifetime
) : IGameStartGate, IInitialize
{
    /// <summary>The first interstitial is over, and the player has yet to be told why there was one.</summary>
    public Signal FirstAdEnded { get; } = new();

    public FirstAdExplanationPlacement Placement { get; set; } = config.GetPlacement();

    public void Initialize()
    {
        ads.InterstitialShown.Listen(lifetime, OnInterstitialShown);
        // A placement that is set later is for new players only.
        if (Placement == FirstAdExplanationPlacement.None)
            noAds.SetFirstAdExplanationPopupAsShown();
    }

    public bool ShouldShowFirstAdExplanationPopup(FirstAdExplanationPlacement placement) =>
        placement == Placement
        && noAds is { CanShowFirstAdExplanationPopup: true, FirstAdExplanationPopupShown: false, HasTemporalNoAds: false, HasPermanentNoAds: false }
        && (placement == FirstAdExplanationPlacement.AfterFirstAd ? noAds.FirstAdShown : !interstitials.IsGracePeriod());

    public bool CanShowFsAd() =>
        !noAds.CanShowFirstAdExplanationPopup || Placement != FirstAdExplanationPlacement.BeforeFirstAd || noAds.FirstAdExplanationPopupShown;

    public bool Holds(Action goOn)
    {
        if (!ShouldShowFirstAdExplanationPopup(FirstAdExplanationPlacement.BeforeFirstAd))
            return false;
        Explain(wantsShop =>
        {
            if (!wantsShop)
                goOn();
        });
        return true;
    }

    /// <summary>Opens the popup, and after it the shop if the player chooses that.</summary>
    public void Explain(Action<bool> onChosen) =>
        frame.Open<FirstAdExplanationPopup>(
            new FirstAdExplanationPopupProperties(wantsShop =>
            {
                if (wantsShop)
                    frame.GetScreen<MainMenuScreen>()!.NavBarScreensController.SelectShop(shouldCloseOpenedPopups: true);
                onChosen(wantsShop);
            })
        );

    private void OnInterstitialShown(string placement)
    {
        if (noAds.FirstAdShown)
            return;
        noAds.SetFirstAdAsShown();
        if (ShouldShowFirstAdExplanationPopup(FirstAdExplanationPlacement.AfterFirstAd))
            FirstAdEnded.Invoke();
    }
}
