/*
 * Gives the shop's home buttons their common frame: a subclass says whether it has an offer, how
 * it looks and what a press does. This class decides on visibility and looks again after a change
 * in the club, in no-ads or in purchases.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>A button beside the base that has something to sell. A new player is spared them all.</summary>
public abstract class ShopHomeButton(string tile) : HomeScreenWidget
{
    [Inject]
    protected IVipClub m_VipClub = null!;

    [Inject]
    protected NoAdsManager m_NoAdsManager = null!;

    [Inject]
    private ProductsManager m_Products = null!;

    [Inject]
    private LobbarGravlo m_Ads = null!;

    [Inject]
    private IRemoteConfig m_Remote = null!;

    private SideButton m_Side = null!;

    /// <summary>
    /// The offer is held back only if the unlocks are enabled and the ads' grace period still runs;
    /// with the unlocks off, the offer alone decides.
    /// </summary>
    public sealed override bool IsVisible => HasOffer && !(m_Remote.Get<GameUnlocks>().IsEnabled && m_Ads.IsGracePeriod());

    protected abstract bool HasOffer { get; }

    protected abstract (SpriteRef Icon, string CaptionKey) Face { get; }

    protected override void Build(Builder b) => b.With(out m_Side, x => x.Tile = tile);

    protected override void OnCreate()
    {
        m_Side.Clicked += OnPressed;
        m_VipClub.OnSubscriptionChange.Listen(this, Refresh);
        m_NoAdsManager.OnPermanentNoAdsSet.Listen(this, Refresh);
        m_NoAdsManager.OnTemporalNoAdsChange.Listen(this, OnTemporalNoAdsChange);
        m_Products.OnProductPurchased.Listen(this, OnProductPurchased);
    }

    protected override void ShowInternal()
    {
        // The face is asked for at each showing, because a subclass may change it, as when the
        // starter packs give way to no-ads.
        var (icon, captionKey) = Face;
        icon.ShowIn(m_Side.Picture);
        m_Side.Caption = Localization.GetTranslation(captionKey);
    }

    protected abstract void OnPressed();

    private void OnTemporalNoAdsChange(bool hasNoAds) => Refresh();

    /// <summary>
    /// The id is ignored, since buying one product can end the offer of a button that sells
    /// another.
    /// </summary>
    private void OnProductPurchased(string id, PurchaseMetadata? metadata) => Refresh();

    /// <summary>While the home page is away it stays hidden: the page asks it when it comes back.</summary>
    private void Refresh()
    {
        if (Parent is { ActiveInTree: true } && IsVisible)
            Show();
        else
            Hide();
    }
}
