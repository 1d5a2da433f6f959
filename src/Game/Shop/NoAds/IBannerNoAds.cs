namespace Tumbrix.Shop;

/// <summary>The bar over a banner that offers to do without.</summary>
public interface IBannerNoAds
{
    void Show();

    void Hide();
}

public sealed class NullBannerNoAds : IBannerNoAds
{
    public void Show() { }

    public void Hide() { }
}
