namespace Tumbrix.Shop;

/// <summary>The bar over a banner that offers to do without.</summary>
public interface IBannerNoAds
{
    void Show();

    void Hide();

    /// <summary>Its button rests while the popup that it opens is there.</summary>
    void SetButtonInteractionState(bool isInteractable);
}
