using Tumbrix.Armory;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.UI;

/// <summary>The centre of the main menu: the player's base with the way into the next level. Features put their buttons and widgets around it.</summary>
public sealed class HomeScreen : Component, INavBarScreenWithAlreadySelectedNotification
{
    private const float SwitchSeconds = 0.45f,
        BeyondTheWindow = 3000;

    /// <summary>From this width on the widgets stand on both sides of the play button, and leave the middle to the base.</summary>
    private const float Wide = 2300;

    /// <summary>How far the page moves down to make room for the god tier.</summary>
    private static readonly Vector2 s_Floor = new(0, -2400);

    [Inject]
    private MetaManager m_MetaManager = null!;

    [Inject]
    private IGodTierManager m_GodTierManager = null!;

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
    private Node m_GodTierFloor = null!;
    private IGodTierHomeScreen? m_GodTierHomeScreen;
    private bool m_IsDioramaHomeScreenSelected = true,
        m_IsBaseChosenByPlayer,
        m_IsWide,
        m_HadProgress,
        m_HadWidget;

    /// <summary>The page has come or gone.</summary>
    public Signal<bool> OnActive { get; } = new();

    public bool IsReadyToBeShown => true;

    /// <summary>
    /// What widgets and side buttons leave to the base; null while it has the whole page of a narrow window. The room of a widget that ends stays free
    /// until the next visit, so that nothing moves under the finger.
    /// </summary>
    public BaseRoom? RoomForBase
    {
        get
        {
            bool hasProgress = (m_HadProgress || m_TopLayout.ShowsProgress) && !m_IsWide,
                hasWidget = (m_HadWidget || m_Footer.ShowsWidget) && !m_IsWide,
                isNarrow = Rect.Size.X < KitLayout.SceneWidth;
            if (isNarrow && !hasProgress && !hasWidget && !m_TopLayout.HasColumns)
                return null;
            var half = Rect.Size / 2;
            float floor = (hasWidget ? Footer.AboveWidget : Footer.WidgetLine) + (m_NewFooter.Enabled ? Footer.StreakRoom : 0);
            return new(
                half.Y - (hasProgress ? TopLayout.BelowProgress : TopLayout.ProgressTop),
                floor - half.Y,
                MathF.Min(half.X, KitLayout.SceneWidth / 2) - TopLayout.ColumnWidth
            );
        }
    }

    public HomeScreenProgressWidgetSelector ProgressWidgetSelector => m_TopLayout.ProgressSelector;

    public PlayButtonSelector PlayButtonSelector => m_PlayButtonSelector;

    protected override void Build(Builder b) =>
        b.Fill()
            .Child("Diorama", c => c.FillMiddle()
                    .Child("Shade", s => s.Strip(Align.Top, 270, -BeyondTheWindow, -BeyondTheWindow)
                            .With<Image>(i =>
                            {
                                i.Color = new(0.055f, 0.106f, 0.3f, 0.33f);
                                i.Lower = new(1, 1, 1, 0);
                                i.CatchesHits = false;
                            }))
                    .Use<PlayerProfileWidget>(x =>
                    {
                        x.Rect.Pin(Align.TopLeft);
                        x.Rect.Anchored = new(36, -72);
                    })
                    .Use<SpendCurrencyDisplay>(x =>
                    {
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
        m_HomeScreenSequenceRunner.Init(this);
        foreach (var entry in Content.All<HomeEntry>())
            AddWidget(Create(entry.Widget, this, w => w.Active = false), entry.Place);
        // What is being shown ends with the visit.
        m_Door.OnPlay.Listen(this, StopAll);
        m_Footer.SetCardPressed(kind => Above<NavBarScreensController>()!.SelectArmory(false, kind));
        m_Footer.SetGodTierPressed(AnimateToGodTier);
        if (!m_NewFooter.Enabled)
            return;
        Create<NavBarSmall>(m_PlayButtonSelector);
        foreach (Thing part in new Thing[] { m_Footer, m_PlayButtonSelector, m_FireRateButton })
            part.Node.Rect.Anchored -= new Vector2(0, Footer.SmallDrop);
    }

    protected override void OnUpdate()
    {
        m_HadProgress |= m_TopLayout.ShowsProgress;
        m_HadWidget |= m_Footer.ShowsWidget;
        bool isWide = Rect.Size.X >= Wide;
        if (m_IsWide == isWide)
            return;
        m_IsWide = isWide;
        m_TopLayout.PlaceProgress(isWide);
        m_Footer.PlaceWidgets(isWide);
    }

    protected override void OnDestroy() => m_HomeScreenSequenceRunner.DeInit();

    // Features

    /// <summary>A button beside the base. It leaves its place by being hidden or destroyed.</summary>
    public void AddEventButton(Component eventButton, HomePlace place = HomePlace.Story)
    {
        if (place == HomePlace.Journey)
            eventButton.SetParent(m_Footer.JourneyPlace);
        else
            m_TopLayout.AddEventButton(eventButton, place);
    }

    /// <summary>It is asked whether it shows each time the page comes.</summary>
    public void AddWidget(HomeScreenWidget widget, HomePlace place)
    {
        AddEventButton(widget, place);
        m_TopLayout.Watch(widget);
    }

    public void TryOpenWidget(DeepLink link) => m_TopLayout.TryOpenWidget(link);

    /// <summary>A widget above the play button.</summary>
    public void AddFooterWidget(Component widget)
    {
        widget.SetParent(m_Footer.WidgetTransform);
        widget.Index = 1;
    }

    /// <summary>The view of the top league, which brings its own component, perhaps after the page has come.</summary>
    public void SetGodTierHomeScreen<T>(T view)
        where T : Component, IGodTierHomeScreen
    {
        m_GodTierHomeScreen = view;
        view.SetParent(m_GodTierFloor);
        RefreshNavigationButtonsVisibility();
    }

    /// <summary>The top comes down, the cards come up, and the play button pops.</summary>
    public void Arrive()
    {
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
        Active = isActive;
        m_HadProgress = m_HadWidget = false;
        if (isActive)
        {
            RefreshHomeScreen();
            m_HomeScreenSequenceRunner.RunSequenceRunnerIfPossible();
        }
        OnActive.Invoke(isActive);
    }

    /// <summary>Home from home: from the top league back to the base.</summary>
    public void OnSelectingScreenAlreadyShown()
    {
        if (!m_IsDioramaHomeScreenSelected)
            AnimateToDiorama();
    }

    public void ActivateSequenceRunner() => m_HomeScreenSequenceRunner.ActivateSequenceRunner();

    public void DisableSequenceRunner() => m_HomeScreenSequenceRunner.DisableSequenceRunner();

    // Base or top league

    /// <summary>After what was due has been shown: back to the view that the player expects.</summary>
    public IEnumerator<Wait> ShowHomeScreen()
    {
        RefreshNavigationButtonsVisibility();
        return m_GodTierManager.IsUserParticipating && !m_IsBaseChosenByPlayer ? ShowGodTierHomeScreen() : ShowDioramaHomeScreen();
    }

    /// <summary>Brings the base to the front, for something that happens there.</summary>
    public IEnumerator<Wait> ShowDioramaHomeScreen()
    {
        if (m_IsDioramaHomeScreenSelected)
            GoToDiorama();
        else
            yield return Wait.For(SwitchToDiorama());
    }

    public IEnumerator<Wait> ShowGodTierHomeScreen()
    {
        if (m_IsDioramaHomeScreenSelected)
            yield return Wait.For(SwitchToGodTier());
        else
            GoToGodTier();
    }

    public void AnimateToDiorama()
    {
        m_IsBaseChosenByPlayer = true;
        Run(SwitchToDiorama());
    }

    public void AnimateToGodTier()
    {
        m_IsBaseChosenByPlayer = false;
        Run(SwitchToGodTier());
    }

    private void RefreshHomeScreen()
    {
        RefreshNavigationButtonsVisibility();
        m_FireRateButton.UpdateVisibility();
        if (m_IsDioramaHomeScreenSelected || !m_GodTierManager.IsUserParticipating)
            GoToDiorama();
        else
            GoToGodTier();
    }

    private void RefreshNavigationButtonsVisibility()
    {
        bool participates = m_GodTierManager.IsUserParticipating;
        m_TopLayout.SetNavigationVisibility(participates && !m_NewFooter.Enabled, AnimateToGodTier);
        m_Footer.UpdateGodTierButtonVisibility(m_IsDioramaHomeScreenSelected);
        m_GodTierHomeScreen?.SetNavigationVisibility(participates, AnimateToDiorama);
    }

    private void GoToDiorama()
    {
        m_MetaManager.SetHomeScreenCameraMode();
        Anim.Play("GoToDiorama");
        SelectDiorama(true);
    }

    private void GoToGodTier()
    {
        m_MetaManager.SetGodTierCameraMode();
        Anim.Play("GoToGodTier");
        SelectDiorama(false);
        m_GodTierHomeScreen?.OnOpening();
        m_GodTierHomeScreen?.OnOpened();
    }

    private IEnumerator<Wait> SwitchToDiorama()
    {
        m_MetaManager.SetHomeScreenCameraMode();
        SelectDiorama(true);
        yield return Anim.Play("AnimateToDiorama");
    }

    private IEnumerator<Wait> SwitchToGodTier()
    {
        m_MetaManager.SetGodTierCameraMode();
        SelectDiorama(false);
        m_GodTierHomeScreen?.OnOpening();
        yield return Anim.Play("AnimateToGodTier");
        m_GodTierHomeScreen?.OnOpened();
    }

    private void SelectDiorama(bool selected)
    {
        m_IsDioramaHomeScreenSelected = selected;
        m_GodTierFloor.Active = !selected;
        m_Footer.UpdateGodTierButtonVisibility(selected);
    }
}

/// <summary>A part of the page, in units of the canvas from its middle.</summary>
/// <param name="Side">As far as it reaches to the left and to the right.</param>
public readonly record struct BaseRoom(float Top, float Bottom, float Side);
