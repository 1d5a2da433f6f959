/*
 * Presents the Gold and Elite tiers on two cards that can be scrolled, with the benefits and the
 * prices of the chosen one below. Cards, dots and the small button all move the scroll view, whose
 * item change runs UpdateByItem and then Show, where the list, the buttons and the captions are
 * brought to one tier. m_CurrentScreenType holds that tier for all of them. OnLateUpdate only
 * places and scales the cards, following the scroll position.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

public sealed class VIPMainScreenProperties(EVipType screenType) : ScreenPropertiesBase
{
    /// <summary>The tier that is shown first.</summary>
    public EVipType ScreenType => screenType;
}

/// <summary>The club's two tiers side by side: their cards, what they bring and what they cost.</summary>
public sealed class VIPMainScreen : UIScreen<VIPMainScreenProperties>
{
    /// <summary>A wide window shows the other card whole.</summary>
    private const float CardsWidth = 2300;

    /// <summary>
    /// One page of scrolling, and also the distance between the two cards when they stand as a
    /// pair.
    /// </summary>
    private const float CardStep = 764,
        OtherCardScale = 0.84f;

    private const int GoldPage = 0,
        ElitePage = 1;

    [Inject]
    private VipClub m_Club = null!;

    [Inject]
    private VipClubSettings m_Settings = null!;

    [Inject]
    private TrackingManager m_TrackingManager = null!;

    [Inject]
    private RewardsEmitter m_Emitter = null!;

    private HorizontalSnapScrollRect m_Cards = null!;
    private SelectionDots m_Dots = null!;
    private VipCard m_GoldCard = null!,
        m_EliteCard = null!;
    private VIPMainScreenRewardsList m_RewardsList = null!;
    private VIPMainscreenButtons m_Buttons = null!;
    private Image m_Hero = null!;
    private Text m_PlayMoney = null!;
    private Button m_Close = null!,
        m_OtherTier = null!;
    /// <summary>
    /// The tier on show. Show is its one writer; UpdateByItem compares against it and Track reports
    /// it.
    /// </summary>
    private EVipType m_CurrentScreenType;
    private bool m_HasJoined;

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .With<SimpleFadeTransition>(t => Transition = t)
            .Use<VipGround>()
            .Child("Page", c =>
                c.Size(1080, 1920)
                    .Image(out m_Hero, "pictures/features/vip", size: new(490, 380), at: new(0, -146), pin: Align.Top)
                    .Label("vip-title", "Subscription_Title", size: new(700, 110), at: new(0, -52), pin: Align.Top)
                    .Piece(out m_Cards, DescribeCards, new(CardsWidth, 350), new(0, -510), Align.Top)
                    .Piece(out m_Dots, at: new(0, -864), pin: Align.Top)
                    .Piece(out m_RewardsList, at: new(0, -912), pin: Align.Top)
                    .Piece(out m_Buttons, at: new(0, -1584), pin: Align.Top)
                    .Label(out m_PlayMoney, "caption", "StandIn_PlayMoney", size: new(960, 40), at: new(0, -1749), pin: Align.Top)
                    .Button(out m_OtherTier, "small", icon: "icons/vip", size: new(440, 96), at: new(0, 30), pin: Align.Bottom)
                    .Button(out m_Close, "close", icon: "icons/close", at: new(-36, -72), pin: Align.TopRight)
            );

    private void DescribeCards(HorizontalSnapScrollRect cards)
    {
        cards.PageWidth = CardStep;
        // The distance is given as a share of the viewport's width: 160 of 2300 is about 0.07.
        cards.MinViewportNormalizedDistance = 160 / CardsWidth;
        cards.Pages = pages => pages.Child("Gold", c => c.Use(out m_GoldCard)).Child("Elite", c => c.Use(out m_EliteCard));
    }

    protected override void OnCreated()
    {
        m_Close.OnClick(UI_Close);
        // The target is worked out at the press, so the button leads to whichever tier is not on
        // show.
        m_OtherTier.OnClick(() => m_Cards.SnapTo(m_CurrentScreenType == EVipType.Gold ? ElitePage : GoldPage));
        m_GoldCard.Taps.Clicked += _ => m_Cards.SnapTo(GoldPage);
        m_EliteCard.Taps.Clicked += _ => m_Cards.SnapTo(ElitePage);
        m_Cards.Dots = m_Dots;
        m_Cards.OnItemChange += UpdateByItem;
        // Only noted here; the cards are presented in OnClosed, when this screen no longer covers
        // the view.
        m_Buttons.Purchased += () => m_HasJoined = true;
    }

    /// <summary>
    /// A change of membership keeps the chosen tier but renews the prices, the owned marks and what
    /// is left to explore.
    /// </summary>
    protected override void OnEnable() => m_Club.OnSubscriptionChange.Listen(WhileOn, () => Show(m_CurrentScreenType));

    protected override void OnOpening()
    {
        // An Elite member for life lands on Elite whatever was asked for, because Show hides the
        // Gold card for him.
        bool showsElite = Properties!.ScreenType == EVipType.Elite || m_Club.LifeTimeVipType == EVipType.Elite;
        m_HasJoined = false;
        m_Cards.Refresh();
        m_Cards.SetItem(showsElite ? ElitePage : GoldPage);
        m_GoldCard.Show(EVipType.Gold);
        m_EliteCard.Show(EVipType.Elite);
        m_Hero.PopUp();
        // Needed besides SetItem: UpdateByItem returns early when the tier is the same as before,
        // and a second visit to the same tier would keep old prices.
        Show(showsElite ? EVipType.Elite : EVipType.Gold);
        Track("subscription_main_screen");
    }

    /// <summary>Where the window has room for both cards, the pair stands still in its middle, and the chosen one is the larger.</summary>
    protected override void OnLateUpdate()
    {
        // A pair needs room for two steps, 1528 wide, and the Gold card, which is hidden from an
        // Elite member for life.
        bool isPair = m_GoldCard.Active && Rect.Width >= 2 * CardStep;
        // The content moves left as it scrolls, so its negated X runs from 0 at Gold to 764 at
        // Elite, and elite from 0 to 1.
        float scrolled = -m_Cards.Content.Rect.Anchored.X,
            elite = Num.Clamp01(scrolled / CardStep);
        Place(m_GoldCard, 1 - elite);
        Place(m_EliteCard, elite);

        void Place(VipCard card, float chosen)
        {
            // Adding scrolled cancels the content's own movement, and half a step centres the
            // pair: the Gold card stays 382 left of the middle at either page.
            float shift = isPair ? scrolled - CardStep / 2 : 0;
            // At Gold the scales are 1 and 0.84; halfway both are 0.92. A single card keeps the
            // full size.
            var scale = new Vector3(isPair ? Num.Lerp(OtherCardScale, 1, chosen) : 1);
            // This runs every frame, so position and scale are written only when they differ.
            if (card.Rect.Anchored.X != shift)
                card.Rect.Anchored = new(shift, 0);
            if (card.Scale != scale)
                card.Scale = scale;
        }
    }

    // A new member's cards are presented to him.
    protected override void OnClosed()
    {
        if (m_HasJoined)
            foreach (var card in m_Settings.Cards)
                m_Emitter.EmitParticles(card, 1, Position);
    }

    private void UpdateByItem(int item)
    {
        var type = item == ElitePage ? EVipType.Elite : EVipType.Gold;
        if (type == m_CurrentScreenType)
            return;
        // Show comes before Track, which reads the tier that Show sets.
        Show(type);
        Track("subscription_main_screen_change");
    }

    private void Show(EVipType type)
    {
        m_CurrentScreenType = type;
        m_RewardsList.Show(type);
        m_Buttons.UpdateValues(type);
        m_OtherTier.Caption = Localization.GetTranslation(type == EVipType.Gold ? "Subscription_SeeElite" : "Subscription_SeeGold");
        // Who is Elite for life has nothing left to compare or to buy.
        bool canExplore = m_Club.LifeTimeVipType != EVipType.Elite;
        // One value drives all five, so the Gold card, the dots, the other-tier button, the
        // caption and the turning of pages come and go together.
        m_OtherTier.Active = m_GoldCard.Active = m_Dots.Active = m_PlayMoney.Active = m_Cards.Turns = canExplore;
    }

    private void Track(string eventName) =>
        m_TrackingManager.TrackCustomEvent(eventName, new Dictionary<string, object?> { ["type"] = m_CurrentScreenType.ToString() });
}
