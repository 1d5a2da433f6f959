/*
 * Shows one offered product and sells it. OnOpening builds a view for each reward, Buy goes
 * through the products manager and then tells the offers facade, and OnClosed hands the close
 * action to whoever asked for the popup. That action starts as Dismissed and turns to Purchased
 * with a purchase, and both Buy and the purchase listener go by it. The card pack base replaces
 * only what follows a purchase: it waits for the packs instead of closing at once.
 */
using Tumbrix.Armory;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

public enum CloseAction
{
    Dismissed = 0,
    Purchased = 2,
}

/// <param name="product">A copy with this player's amounts: the screen shows the very thing that it gives.</param>
public sealed class OfferScreenBaseProperties(ProductConfig product, string price, long inAppOfferId, Action<CloseAction>? onPopupClosed)
    : ScreenPropertiesBase
{
    public ProductConfig Product => product;
    public string Price => price;
    public long InAppOfferId => inAppOfferId;
    public Action<CloseAction>? OnPopupClosed => onPopupClosed;
}

/// <summary>Offers one product: one or two things as lines with a sentence each, more of them as tiles side by side.</summary>
/// <param name="hero">In place of the look's own picture.</param>
public abstract class OfferScreenBase(string look, string titleKey, string hero = "") : UIScreen<OfferScreenBaseProperties>
{
    /// <summary>
    /// Two rewards are still lines, three are tiles. Up to four tiles keep their full size, and
    /// five are scaled to 4 / 5 = 0.8.
    /// </summary>
    private const int MostLines = 2,
        MostTiles = 4,
        MostFlying = 100;

    [Inject]
    private ProductsManager m_Products = null!;

    [Inject]
    private IDezEvoOffersFacade m_Offers = null!;

    [Inject]
    private RewardsEmitter m_RewardsEmitter = null!;

    /// <summary>
    /// In the order of the product's rewards, which OnProductBought relies on to pair them. Emptied
    /// only at the next opening, so the icons' places can still be read after UI_Close.
    /// </summary>
    private readonly List<OfferedReward> m_Views = [];
    private EventPopup m_Popup = null!;
    private Column m_Lines = null!;
    private Row m_Tiles = null!;
    private Button m_Buy = null!;
    private CloseAction m_CloseAction;

    protected sealed override void Build(Builder b) =>
        b.EventPopup(
            out m_Popup,
            this,
            look,
            titleKey,
            headHeight: 620,
            head: h => h.Chip(out _, "icons/star", Localization.GetTranslation("Offer_ForYou"), at: new(0, -33), pin: Align.Bottom),
            body: c =>
                c.Column(out m_Lines, lines => lines.Flex(), gap: 22)
                    .Row(out m_Tiles, tiles => tiles.Strip(Align.Top, OfferedReward.TileHeight), gap: 18)
                    .Button(out m_Buy, "shop-buy", " ")
                    .Label("quiet", "StandIn_PlayMoney")
        );

    protected override void OnCreated()
    {
        m_Buy.OnClick(Buy);
        if (hero.Length > 0)
            ((SpriteRef)hero).ShowIn(m_Popup.Hero);
    }

    protected override void OnOpening()
    {
        var rewards = Properties!.Product.Rewards;
        bool asLines = rewards.Count <= MostLines;
        m_CloseAction = CloseAction.Dismissed;
        m_Buy.Caption = Properties.Price;
        m_Lines.Active = asLines;
        m_Tiles.Active = !asLines;
        m_Views.ForEach(view => view.Destroy());
        m_Views.Clear();
        foreach (var reward in rewards)
        {
            m_Views.Add(Create(new Template<OfferedReward>(x => x.IsLine = asLines), asLines ? m_Lines : m_Tiles));
            m_Views[^1].Show(reward);
        }
        // A fifth tile makes all of them smaller.
        m_Tiles.Scale = new(Math.Min(1, MostTiles / (float)rewards.Count));
    }

    /// <summary>What another offer over this one has brought is not sold twice.</summary>
    protected override void OnEnable() => m_Products.OnProductPurchased.Listen(WhileOn, (_, _) =>
        {
            if (m_CloseAction == CloseAction.Dismissed && !m_Products.CanBePurchased(Properties!.Product))
                UI_Close();
        });

    protected override void OnClosed() => Properties!.OnPopupClosed?.Invoke(m_CloseAction);

    protected virtual void OnProductBought()
    {
        UI_Close();
        // An amount of 500 sends 100 particles, one of 20 sends 20.
        foreach (var (reward, view) in Properties!.Product.Rewards.Zip(m_Views))
            m_RewardsEmitter.EmitParticles(reward.RewardTypeDef!, Math.Min(reward.Amount, MostFlying), view.IconPosition);
    }

    private void Buy()
    {
        if (m_CloseAction == CloseAction.Purchased)
            return;
        // Set before Buy, so that a second click is ignored and a purchase event that comes during
        // the call does not make the listener close the screen.
        m_CloseAction = CloseAction.Purchased;
        if (!m_Products.Buy(Properties!.Product))
        {
            // A purchase that did not go through leaves the screen open for another try.
            m_CloseAction = CloseAction.Dismissed;
            return;
        }
        m_Offers.OnRecommendationPurchase(Properties.InAppOfferId);
        OnProductBought();
    }
}

/// <summary>Stays until its packs are open.</summary>
public abstract class OfferScreenCardPackBase(string titleKey) : OfferScreenBase("pack", titleKey)
{
    [Inject]
    private GiveBoosterPackFullScreenPreMainMenuSequenceTrigger m_PackOpening = null!;

    /// <summary>
    /// Without a call to the base, so no particles fly from the rewards here.
    /// </summary>
    protected override void OnProductBought() => Run(OpenPacks());

    private IEnumerator<Wait> OpenPacks()
    {
        yield return Wait.For(m_PackOpening.TriggerSequence());
        // The screen may have been closed while the packs were opening.
        if (State == ScreenState.Opened)
            UI_Close();
    }
}
