/*
 * Runs the page of the single card that its properties carry. OnCreated wires the parts once they
 * are built, OnOpening hands the card to the upgrader, and Refresh then draws everything from the
 * card's present state. Equipping goes through SelectCard; a paid level comes back from the
 * upgrader through OnUpdateLevelRequested, and a new tier through OnCardTierUp. Equipping and
 * levelling both end in OnCardSelected, so the opener hears of either.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <param name="onCardSelected">The card was equipped, or has a new level.</param>
public sealed class ArmoryCardDetailSelectorProperties(CardData cardData, Action? onCardSelected, Action? onCardClosed) : ScreenPropertiesBase
{
    public CardData CardData => cardData;
    public Action? OnCardSelected => onCardSelected;
    public Action? OnCardClosed => onCardClosed;
}

/// <summary>A card's own page, in the colour of its tier: what it can do now and at its next level. Here it is upgraded and equipped.</summary>
public sealed class ArmoryCardDetailSelector : UIScreen<ArmoryCardDetailSelectorProperties>
{
    /// <summary>Below the window's middle: whatever a card has to tell, its buttons stand where those of the last one stood.</summary>
    private const float Foot = 710;

    /// <summary>
    /// Shared by the equip button and the "equipped" badge, which are pinned to the same corner, so
    /// that one takes the other's exact place.
    /// </summary>
    private static readonly Vector2 s_Equip = new(330, 136);

    [Inject]
    private ArmoryManager m_ArmoryManager = null!;

    [Inject]
    private UIFrame m_UIFrame = null!;

    private EventPopup m_Popup = null!;
    private Chip m_CardLevel = null!;
    private ArmoryCardDetailCardDetail m_CardDetail = null!;
    private ArmoryCardDetailCardUpgrader m_CardUpgrader = null!;
    private CardProgressEffect m_Paid = null!;
    private SpendCurrencyDisplay m_Coins = null!;
    private Particles m_Burst = null!;
    private Button m_Equip = null!;
    private Node m_Equipped = null!;

    private CardData Card => Properties!.CardData;

    /// <summary>
    /// Uses no card: the look of tier 0 and the empty title are only a start, and Refresh replaces
    /// both.
    /// </summary>
    protected override void Build(Builder b) =>
        b.EventPopup(
            out m_Popup,
            this,
            CardVisual.LookOf(0),
            "",
            head: h =>
                h.Use(out m_Paid)
                    .Particles(out m_Burst, "fx/pack-burst")
                    .Piece(out m_Coins, at: new(24, 24), pin: Align.BottomLeft)
                    .Piece(out m_CardLevel, x => (x.Height, x.TextStyle) = (76, "counter"), at: new(0, -40), pin: Align.Bottom),
            body: c =>
                c.Use(out m_CardDetail)
                    .Child("Actions", actions =>
                        actions
                            .Strip(Align.Top, 220)
                            .Use(out m_CardUpgrader)
                            .Button(out m_Equip, "neutral", Localization.GetTranslation("CardDetail_Equip"), size: s_Equip, pin: Align.BottomLeft)
                            .Child(out m_Equipped, e =>
                                e.Size(s_Equip.X, s_Equip.Y)
                                    .Pin(Align.BottomLeft)
                                    .Panel("well", p => p.Face = Palette.Of("#C8F5CF"))
                                    .Image("icons/check", size: new(60, 60), at: new(22, 0), pin: Align.Left)
                                    .Label("strong", "CardDetail_Equipped", size: new(220, 80), at: new(36, 0))
                            )
                    )
        );

    protected override void OnCreated()
    {
        // The pivot sits on the bottom edge, so that edge stays 710 below the middle and a taller
        // page grows upwards.
        m_Popup.Rect.Pivot = new(0.5f, 0);
        m_Popup.Rect.Anchored = new(0, -Foot);
        m_Paid.Rect.Fill();
        m_Coins.Scale = new(0.85f);
        m_Equip.OnClick(SelectCard);
        // The hero picture and the progress effect exist only after Build, and the upgrader needs
        // them before it can show a card.
        m_CardUpgrader.Attach(m_Popup.Hero, m_Paid, OnUpdateLevelRequested);
    }

    protected override void OnOpening()
    {
        Sound.Post(Card.CardDetailSound, this);
        m_Coins.Init();
        // The upgrader gets this card before Refresh, which asks it to redraw.
        m_CardUpgrader.Init(Card, onLevelUpShown: null, OnCardTierUp, m_Coins, m_Equip);
        Refresh();
    }

    protected override void OnClosed() => Properties!.OnCardClosed?.Invoke();

    /// <summary>
    /// Reads everything anew from Card and keeps nothing between calls, so it can run after any
    /// change to the card: on opening, after a level and as the callback of the tier popup.
    /// </summary>
    private void Refresh()
    {
        // A card that isn't usable is shown in "slate" whatever its tier; it also gets no level
        // text and no coin display.
        m_Popup.SetLook(FeatureLook.Named(Card.IsUsable ? CardVisual.LookOf(Card.Tier) : "slate"));
        m_Popup.Title.Value = Localization.GetTranslation(Card.CardNameKey);
        m_Popup.Hero.Active = true;
        m_Popup.Hero.Sprite = Card.MainImage;
        m_Popup.Hero.Color = CardVisual.TintOf(Card);
        m_CardLevel.Text = LevelText();
        m_Coins.Active = Card is { IsUsable: true, IsMaxLevel: false };
        m_CardDetail.PopulateCardStats(Card);
        m_CardUpgrader.Refresh();
        UpdateSelectedButton();
    }

    /// <summary>
    /// The order of the tests matters: usability comes first, so a locked card stays blank even at
    /// its highest level. A usable card at level 7 below the maximum gets the level text with 7
    /// filled in.
    /// </summary>
    private string LevelText() =>
        !Card.IsUsable ? ""
        : Card.IsMaxLevel ? Localization.GetTranslation(CardVisual.ArmoryUpgradeMaxKey)
        : Localization.GetFormattedTranslation("CardDetail_Level", Card.Level);

    private void UpdateSelectedButton()
    {
        // Three outcomes: a card that can't be selected shows neither button nor badge, a selected
        // one shows the badge, and any other selectable card shows the button.
        bool canBeSelected = m_ArmoryManager.CanCardBeSelected(Card);
        m_Equipped.Active = canBeSelected && m_ArmoryManager.IsCardSelected(Card);
        m_Equip.Active = canBeSelected && !m_Equipped.Active;
    }

    private void SelectCard()
    {
        m_ArmoryManager.SelectCard(Card);
        Haptics.Play(Haptic.Selection);
        Sound.Post("packReady", this);
        m_CardDetail.PopulateCardStats(Card);
        UpdateSelectedButton();
        // Comes after UpdateSelectedButton, which has just swapped the button for the badge, so
        // that the pop is seen.
        m_Equipped.PopUp();
        Properties!.OnCardSelected?.Invoke();
    }

    private void OnUpdateLevelRequested()
    {
        // Redraws first, so that the label already reads the new level when it pops.
        Refresh();
        m_Burst.Play();
        m_CardLevel.PopUp();
        Properties!.OnCardSelected?.Invoke();
    }

    /// <summary>
    /// Refresh goes along as a callback, because the page's colours follow Card.Tier and have to be
    /// drawn again for the new one.
    /// </summary>
    private void OnCardTierUp(int prevTier) => CardTierUpSelectorPopup.Present(m_UIFrame, new(Card, prevTier, Refresh));
}
