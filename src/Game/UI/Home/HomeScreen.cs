/*
 * Builds the home page and moves it between two floors, the base and the top league. Build fills
 * the part fields through its out parameters, and OnCreate then hands those parts to the room, the
 * sequence runner and the footer, so nothing may use them earlier. Feature widgets come from the
 * HomeEntry content or through the Add methods, and go to the top layout or the footer. The bar
 * shows and hides the page through SetActive, which settles the floor before it starts sequences
 * and tells listeners.
 */
using Tumbrix.Armory;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.UI;

/// <summary>The centre of the main menu: the player's base with the way into the next level. Features put their buttons and widgets around it.</summary>
public sealed partial class HomeScreen : Component, INavBarScreenWithAlreadySelectedNotification
{
    /// <summary>
    /// BeyondTheWindow is used as a negative inset, so the shade reaches 3000 units past both sides
    /// of the page.
    /// </summary>
    private const float SwitchSeconds = 0.45f,
        BeyondTheWindow = 3000;

    /// <summary>How far the page moves down to make room for the god tier.</summary>
    private static readonly Vector2 s_Floor = new(0, -2400);

    [Inject]
    private HomeScreenSequenceRunner m_HomeScreenSequenceRunner = null!;

    [Inject]
    private PlayDoor m_Door = null!;

    [Inject]
    private NewFooterConfiguration m_NewFooter = null!;

    private TopLayout m_TopLayout = null!;
    private Footer m_Footer = null!;
    private PlayButtonSelector m_PlayButtonSelector = null!;
    private FireRateButton m_FireRateButton = null!;
    /// <summary>
    /// Made in OnCreate, as it needs the built top and footer; RoomForBase and OnUpdate rely on it.
    /// </summary>
    private HomeRoom m_Room = null!;

    /// <summary>The page has come or gone.</summary>
    public Signal<bool> OnActive { get; } = new();

    /// <summary>
    /// This page never keeps the one before it waiting.
    /// </summary>
    public bool IsReadyToBeShown => true;

    /// <summary>Null while the base has the whole page of a narrow window.</summary>
    public BaseRoom? RoomForBase => m_Room.Of(Rect.Size);

    public HomeScreenProgressWidgetSelector ProgressWidgetSelector => m_TopLayout.ProgressSelector;

    public PlayButtonSelector PlayButtonSelector => m_PlayButtonSelector;

    /// <summary>
    /// Everything that moves with the base hangs under "Diorama"; the league's floor is its
    /// sibling, so the clips don't shift it. The clips and Arrive find "Diorama" by name, and
    /// Arrive also knows "Shade", so a renamed node must be renamed there too. The GoTo clips take
    /// 0 seconds and jump, the Animate clips take 0.45 seconds of real time.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Fill()
            .Child("Diorama", c => c.FillMiddle()
                    .Child("Shade", s => s.Strip(Align.Top, 270, -BeyondTheWindow, -BeyondTheWindow)
                            .With<Image>(i =>
                            {
                                i.Color = new(0.055f, 0.106f, 0.3f, 0.33f);
                                i.Lower = new(1, 1, 1, 0);
                                // The strip lies over the top of the page, and would otherwise
                                // take touches meant for what is under it.
                                i.CatchesHits = false;
                            }))
                    .Use<PlayerProfileWidget>(x =>
                    {
                        x.Rect.Pin(Align.TopLeft);
                        x.Rect.Anchored = new(36, -72);
                    })
                    .Use<SpendCurrencyDisplay>(x =>
                    {
                        // The shop shortcut further down has the same pin and the same place,
                        // (-392, -92), so the two must be moved together.
                        x.Name = "CoinsCounter";
                        x.FollowsWallet = true;
                        x.Rect.Pin(Align.TopRight);
                        x.Rect.Anchored = new(-392, -92);
                    })
                    .Piece(out ShopScreenShortcut _, size: new(272, 76), at: new(-392, -92), pin: Align.TopRight)
                    .Use<BricksCounter>(x =>
                    {
                        x.Rect.Pin(Align.TopRight);
                        x.Rect.Anchored = new(-166, -92);
                    })
                    .Use<SettingsMenuControl>(x =>
                    {
                        x.Rect.Pin(Align.TopRight);
                        x.Rect.Anchored = new(-34, -78);
                    })
                    .Use(out m_TopLayout)
                    .Piece(out m_PlayButtonSelector, at: new(0, Footer.PlayLine), pin: Align.Bottom)
                    .Piece(out m_FireRateButton, at: new(420, Footer.PlayLine + 6), pin: Align.Bottom)
                    // Over the buttons, where a card's words may stand.
                    .Use(out m_Footer)
                    .Use(new Template<SkipetsCollector>(x => x.AlwaysVisible = false), x => x.Rect.Anchored = new(0, 410))
                    .Use<ShieldsCollector>(x => x.Rect.Anchored = new(0, 500)))
            .Child(out m_GodTierFloor, c => c.Fill().Inactive())
            .Clip("GoToDiorama", 0, k => k.AnchorTo("Diorama", default))
            .Clip("GoToGodTier", 0, k => k.AnchorTo("Diorama", s_Floor))
            .Clip("AnimateToDiorama", SwitchSeconds, k => k.AnchorTo("Diorama", default, Ease.OutQuart).On(Clock.Real))
            .Clip("AnimateToGodTier", SwitchSeconds, k => k.AnchorTo("Diorama", s_Floor, Ease.OutQuart).On(Clock.Real));

    protected override void OnCreate()
    {
        // Has to follow Build, which sets both parts, and come before the first OnUpdate.
        m_Room = new(m_TopLayout, m_Footer, m_NewFooter);
        m_HomeScreenSequenceRunner.Init(this);
        // Each widget is made inactive, so it isn't seen before the top layout, which watches it,
        // has asked whether it shows.
        foreach (var entry in Content.All<HomeEntry>())
            AddWidget(Create(entry.Widget, this, w => w.Active = false), entry.Place);
        // What is being shown ends with the visit.
        m_Door.OnPlay.Listen(this, StopAll);
        // The controller is looked up when a card is pressed, not here, and the kind of the card
        // goes along as the focus of the armory.
        m_Footer.SetCardPressed(kind => Above<NavBarScreensController>()!.SelectArmory(false, kind));
        // The same method serves the top layout's button. It also clears the player's choice of
        // the base, so that ShowHomeScreen leads to the league again.
        m_Footer.SetGodTierPressed(AnimateToGodTier);
        if (!m_NewFooter.Enabled)
            return;
        // From here on only the new footer is served.
        Create<NavBarSmall>(m_PlayButtonSelector);
        // The shift is relative, so it must run just once. All three parts drop by the same
        // amount, which keeps the fire rate button 6 units above the play line's new height.
        foreach (Thing part in new Thing[] { m_Footer, m_PlayButtonSelector, m_FireRateButton })
            part.Node.Rect.Anchored -= new Vector2(0, Footer.SmallDrop);
    }

    /// <summary>
    /// Cheap in most frames: the room changes something only when the width crosses 2300, as from
    /// 2200 to 2400, and then once.
    /// </summary>
    protected override void OnUpdate() => m_Room.Arrange(Rect.Size.X);

    protected override void OnDestroy() => m_HomeScreenSequenceRunner.DeInit();

    // Features

    /// <summary>A button beside the base. It leaves its place by being hidden or destroyed.</summary>
    public void AddEventButton(Component eventButton, HomePlace place = HomePlace.Story)
    {
        // Journey is the one place that lies in the footer; the top layout sorts out the others by
        // itself.
        if (place == HomePlace.Journey)
            eventButton.SetParent(m_Footer.JourneyPlace);
        else
            m_TopLayout.AddEventButton(eventButton, place);
    }

    /// <summary>It is asked whether it shows each time the page comes.</summary>
    public void AddWidget(HomeScreenWidget widget, HomePlace place)
    {
        AddEventButton(widget, place);
        // The top layout watches the widget even if it stands in the footer's journey place.
        m_TopLayout.Watch(widget);
    }

    /// <summary>
    /// MainMenuScreen has already taken the "home" and "widgets" tokens off the link, so what is
    /// left speaks of the widget.
    /// </summary>
    public void TryOpenWidget(DeepLink link) => m_TopLayout.TryOpenWidget(link);

    /// <summary>A widget above the play button.</summary>
    public void AddFooterWidget(Component widget)
    {
        widget.SetParent(m_Footer.WidgetTransform);
        widget.Index = 1;
    }

    /// <summary>The top comes down, the cards come up, and the play button pops.</summary>
    public void Arrive()
    {
        // Picks the direct children anchored to the upper edge. The shade is one of them, but
        // stays, or its upper edge would come into view as it slides. The parts below are moved by
        // their own calls.
        foreach (var part in Find("Diorama")!.Children)
            if (part.Rect.AnchorMin.Y == 1 && part.Name != "Shade")
                part.ComeFrom(0, 130);
        m_TopLayout.Arrive();
        m_Footer.ComeFrom(0, -150);
        m_PlayButtonSelector.PopUp();
        m_FireRateButton.PopUp();
    }

    // As a page

    public void SetActive(bool isActive)
    {
        // Order matters on arrival: RefreshHomeScreen puts the right floor in place without
        // animation, and only then may a sequence start, which could switch floors itself. When
        // the page goes, only the flag and the signal change.
        Active = isActive;
        if (isActive)
        {
            m_FireRateButton.UpdateVisibility();
            RefreshHomeScreen();
            m_HomeScreenSequenceRunner.RunSequenceRunnerIfPossible();
        }
        // Last, so that a listener finds the floor already chosen.
        OnActive.Invoke(isActive);
    }

    public void ActivateSequenceRunner() => m_HomeScreenSequenceRunner.ActivateSequenceRunner();

    /// <summary>
    /// MainMenuScreen calls this before the entering sequence and ActivateSequenceRunner after it,
    /// so that the two sequences don't run over each other.
    /// </summary>
    public void DisableSequenceRunner() => m_HomeScreenSequenceRunner.DisableSequenceRunner();
}
