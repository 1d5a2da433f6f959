/*
 * Builds the armory page: a scroll with one section per kind of card below a booster banner, under
 * a head with stars and currency. Build creates the sections, and OnCreate initialises them and
 * keeps those that have cards in a dictionary, through which refreshing, focusing and presenting
 * new cards go. Each time the page is enabled it turns invisible, refreshes, and lets the
 * coroutine FindPlace choose the scroll place before it is shown. Purchases, opened packs and a
 * closed wheel lead back into the same refresh methods.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>The page with all cards, kind by kind. Here they are upgraded and chosen for battle.</summary>
public sealed class ArmoryScreen : Component, INavBarScreenWithFocus<CardType?>
{
    private const float HeaderHeight = 170,
        RoomForSectionHeader = 112;

    /// <summary>
    /// The order from top to bottom. SnapToUnlockedCard counts on cannons coming first, and a new
    /// card of a kind that is missing here is only logged as an error.
    /// </summary>
    private static readonly CardType[] s_Order = [CardType.Cannon, CardType.Mob, CardType.Champion, CardType.Ultimate];

    [Inject]
    private ArmoryManager m_ArmoryManager = null!;

    [Inject]
    private UIFrame m_UIFrame = null!;

    [Inject]
    private ArmoryBoosterPackController m_Packs = null!;

    [Inject]
    private RouletteManager m_Roulette = null!;

    [Inject]
    private ProductsManager m_Products = null!;

    /// <summary>
    /// Holds the sections as built, with or without cards, because Build runs before TryInit can
    /// tell which of them are needed.
    /// </summary>
    private readonly List<ArmorySection> m_ArmorySectionReferences = [];
    /// <summary>
    /// Holds just the sections whose TryInit returned true, so a failed lookup means that the kind
    /// has no cards or no section.
    /// </summary>
    private readonly Dictionary<CardType, ArmorySection> m_ArmorySections = [];
    private Scroll m_ScrollRect = null!;
    private SpendCurrencyDisplay m_SpendCurrencyDisplay = null!;
    private StarsCollector m_Stars = null!;
    private Node m_RvCoinsStartPosition = null!,
        m_Foot = null!;
    private ArmoryBoosterPackRv m_FreeBoosterSection = null!;
    private BoosterRouletteBanner m_SpinningWheelSection = null!;
    private Group m_CanvasGroup = null!;
    /// <summary>
    /// Serves one opening: FindPlace reads it after its first waits and then clears it, so it has
    /// to be set before that.
    /// </summary>
    private CardType? m_FocusTypeOnOpening;

    /// <summary>
    /// False from OnEnable until FindPlace has scrolled and made the page visible; whoever shows
    /// the page can wait for it.
    /// </summary>
    public bool IsReadyToBeShown { get; private set; }

    public CardType? FocusOnOpening
    {
        set => m_FocusTypeOnOpening = value;
    }

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out m_CanvasGroup, 0)
            .Use<PageGround>()
            .Scroll(out m_ScrollRect, c => c.Column(
                    sections =>
                    {
                        sections.Use(out m_FreeBoosterSection).Use(out m_SpinningWheelSection);
                        foreach (var type in s_Order)
                        {
                            sections.Use(out ArmorySection section, s => s.CardType = type);
                            section.Name = type + "Section";
                            m_ArmorySectionReferences.Add(section);
                        }
                    },
                    gap: 26,
                    pad: new Edges(36, 60, 36, 40)
                ))
            // Cards don't end at a hard edge.
            .Child("Edge", c => c.Size(2 * PageWings.Inside, 30).Pin(Align.Top).At(0, -HeaderHeight).Panel("page-edge", p => p.CatchesHits = false))
            .Child(out m_Foot, c => c.Size(2 * PageWings.Inside, 56).Pin(Align.Bottom).Panel("page-foot", p => p.CatchesHits = false))
            .Child("Head", BuildHead)
            .Child(out m_RvCoinsStartPosition, c => c.Pin(Align.Bottom).At(0, NavBarController.Height + 80));

    private void BuildHead(Builder b) =>
        b.FillMiddle(KitLayout.PageWidth)
            .Text(
                out _,
                "title",
                t => (t.Value, t.Align) = (Localization.GetTranslation("NavBar_Armory"), Align.Left),
                size: new(420, 100),
                at: new(36, -62),
                pin: Align.TopLeft
            )
            .Use(out m_Stars, x =>
            {
                x.Rect.Pin(Align.TopRight);
                x.Rect.Anchored = new(-334, -76);
                x.Width = 220;
            })
            .Use(out m_SpendCurrencyDisplay, x =>
            {
                x.Rect.Pin(Align.TopRight);
                x.Rect.Anchored = new(-36, -76);
                // The page of a card, which lies over this one, pays too.
                x.FollowsWallet = true;
            });

    protected override void OnCreate()
    {
        // One of the two banners is active and the other is not, because both lines read the same
        // flag. Nothing else in this class switches them.
        m_SpinningWheelSection.Active = m_Roulette.IsEnabled;
        m_FreeBoosterSection.Active = !m_Roulette.IsEnabled;
        m_SpinningWheelSection.WheelClosed += RefreshCardsAndCurrency;
        m_SpendCurrencyDisplay.Name = "CoinsCounter";
        // Nothing that can be pressed lies half under the bar's raised button.
        float foot = (Above<NavBarScreensController>()?.BarHeight ?? NavBarController.Height) + NavBarController.Raised;
        // Keeps the head free above and the height of the bar with its raised button free below.
        // The foot panel is set to the same height, so the two must change together.
        m_ScrollRect.Rect.Fill(new Edges(-40, foot, -40, HeaderHeight));
        m_Foot.Rect.Anchored = new(0, foot);
        foreach (var section in m_ArmorySectionReferences)
        {
            // A kind without cards returns false, has switched itself off by then, and stays out
            // of the dictionary.
            if (section.TryInit(m_SpendCurrencyDisplay, m_RvCoinsStartPosition, OpenCardDetailPopup))
                m_ArmorySections[section.CardType] = section;
        }
    }

    public void SetActive(bool isActive) => Active = isActive;

    protected override void OnEnable()
    {
        IsReadyToBeShown = false;
        // Hidden by alpha and not by Active, so that the page stays on and its cards can be laid
        // out while FindPlace waits.
        m_CanvasGroup.Alpha = 0;
        RefreshCardsAndCurrency();
        Run(FindPlace());
        m_Packs.OnBoosterPacksOpened.Listen(WhileOn, OnPacksOpened);
        m_Products.OnProductPurchased.Listen(WhileOn, OnProductPurchased);
    }

    protected override void OnDisable()
    {
        // What was new has been seen.
        m_ArmoryManager.OnNewCardsPresented();
    }

    private void OnProductPurchased(string id, PurchaseMetadata? metadata) => RefreshCardsAndCurrency();

    /// <summary>
    /// Opened packs refresh the cards alone; the currency and the stars are left as they are.
    /// </summary>
    private void OnPacksOpened(int packs) => RefreshCards();

    private void RefreshCardsAndCurrency()
    {
        m_SpendCurrencyDisplay.Init();
        // Who closed a card's page may have left its stars behind.
        m_Stars.Refresh();
        RefreshCards();
    }

    private void RefreshCards()
    {
        foreach (var section in m_ArmorySections.Values)
            section.Refresh();
    }

    /// <summary>The cards need a frame to find their places.</summary>
    private IEnumerator<Wait> FindPlace()
    {
        yield return Wait.Frame;
        yield return Wait.EndOfFrame;
        // A requested kind comes first, and new cards are then neither presented nor scrolled to.
        // If nothing was requested, or the kind has no section, the new cards decide, and without
        // new cards the scroll goes back to its fixed starting place.
        if (m_FocusTypeOnOpening is { } type && m_ArmorySections.TryGetValue(type, out var section))
            m_ScrollRect.FocusTo(section);
        else if (m_ArmoryManager.NotPresentedCards.Count == 0)
            m_ScrollRect.Fraction = new(0, 1);
        else
            SnapToUnlockedCard();
        // Otherwise the next opening, made without a request, would jump to this kind again.
        m_FocusTypeOnOpening = null;
        m_CanvasGroup.Alpha = 1;
        IsReadyToBeShown = true;
        // The page is at rest when its anchored position is zero. The intro popup waits for that,
        // while IsReadyToBeShown is already true.
        yield return Wait.Until(() => Rect.Anchored == default);
        // The player may have gone on while the page glided in.
        if (Above<NavBarScreensController>()?.SelectedScreen == this)
            TieredCardIntroPopup.OpenIfDue(m_UIFrame, m_ArmoryManager);
    }

    /// <summary>
    /// Presents each new card that has a section and scrolls to those that are not cannons. Each
    /// scroll replaces the one before: with a new mob followed by a new champion, the view ends at
    /// the champion. PresentNewCard stands first in the condition so that cannons are presented
    /// too, though they cause no scrolling.
    /// </summary>
    private void SnapToUnlockedCard()
    {
        foreach (var card in m_ArmoryManager.NotPresentedCards)
        {
            if (!m_ArmorySections.TryGetValue(card.CardType, out var section))
            {
                Log.Error($"Trying to present a new card of type {card.CardType}, but is not supported", this);
                continue;
            }
            // Cannons are on top anyway.
            if (section.PresentNewCard(card) is { } upgrader && card.CardType != CardType.Cannon)
                m_ScrollRect.SnapTo(upgrader, RoomForSectionHeader);
        }
    }

    /// <summary>
    /// Called by a clicked card. Running upgrade animations are stopped first, and if that brings
    /// up a popup, such as the one for a new tier, the click opens no details. The popup gets two
    /// callbacks: one refreshes the cards alone, the other the currency and stars as well.
    /// </summary>
    private void OpenCardDetailPopup(CardData card)
    {
        foreach (var section in m_ArmorySections.Values)
            section.StopAllCardUpgradeAnimation();
        // An upgrade that was cut short may have something of its own to show.
        if (m_UIFrame.GetTopPopup() is null)
            m_UIFrame.Open<ArmoryCardDetailSelector>(new ArmoryCardDetailSelectorProperties(card, RefreshCards, RefreshCardsAndCurrency));
    }
}
