using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.UI;

/// <summary>Shows one page of the main menu at a time. Features and links switch pages here, as the player does with the bar.</summary>
public sealed class NavBarScreensController : Component
{
    private const float GlideSeconds = 0.32f;

    private static readonly Template<NavBarController> s_Bar = new(),
        s_SmallBar = new(x => x.IsSmall = true);

    [Inject]
    private UIFrame m_UiFrame = null!;

    [Inject]
    private NewFooterConfiguration m_NewFooter = null!;

    private readonly Dictionary<ENavBarButton, Component> m_Pages = [];
    private NavBarController m_NavBarController = null!;
    private HomeScreen m_HomeScreen = null!;
    private Node m_Screens = null!;
    private Component? m_SelectedScreen;
    private ENavBarButton m_SelectedType;
    private Routine? m_Switch;

    public HomeScreen HomeScreen => m_HomeScreen;

    /// <summary>The page that shows, or is gliding in.</summary>
    public Component? SelectedScreen => m_SelectedScreen;

    /// <summary>What a page keeps free below.</summary>
    public float BarHeight => m_NewFooter.Enabled ? NavBarController.SmallHeight : NavBarController.Height;

    protected override void Build(Builder b)
    {
        b.Fill().Child(out m_Screens, c => c.Fill().Use(out m_HomeScreen, x => x.Active = false));
        m_Pages[ENavBarButton.HomeScreen] = m_HomeScreen;
    }

    protected override void OnCreate()
    {
        m_NavBarController = Create(m_NewFooter.Enabled ? s_SmallBar : s_Bar, this);
        m_NavBarController.OnButtonSelected += OpenScreenFromButton;
    }

    public void Arrive()
    {
        m_HomeScreen.Arrive();
        m_NavBarController.ComeFrom(0, -150);
    }

    // Pages by name

    public void SelectHomeScreen(bool shouldCloseOpenedPopups) => SelectScreen(ENavBarButton.HomeScreen, shouldCloseOpenedPopups);

    /// <summary>With the cards of one kind in view.</summary>
    public void SelectArmory(bool shouldCloseOpenedPopups, CardType? cardType = null) =>
        SelectScreen(ENavBarButton.Armory, shouldCloseOpenedPopups, cardType);

    public void SelectShop(bool shouldCloseOpenedPopups, EShopSection shopSection = EShopSection.None) =>
        SelectScreen(ENavBarButton.Shop, shouldCloseOpenedPopups, shopSection);

    /// <summary>With one part of the page in view: a kind of card, a section, a tab.</summary>
    public void SelectScreen<T>(ENavBarButton buttonType, bool shouldCloseOpenedPopups, T focus)
    {
        // A page that is open already does not open again, and would keep the focus for a later time.
        if (PageOf(buttonType) is INavBarScreenWithFocus<T> page && page != m_SelectedScreen)
            page.FocusOnOpening = focus;
        SelectScreen(buttonType, shouldCloseOpenedPopups);
    }

    public void SelectScreen(ENavBarButton buttonType, bool shouldCloseOpenedPopups)
    {
        var screen = PageOf(buttonType);
        if (screen == m_SelectedScreen)
        {
            (screen as INavBarScreenWithAlreadySelectedNotification)?.OnSelectingScreenAlreadyShown();
            return;
        }
        if (shouldCloseOpenedPopups)
            m_UiFrame.TryCloseAllScreens(ELayerId.Popups);
        m_NavBarController.SetButtonSelected(buttonType);

        var previous = m_SelectedScreen;
        int way = previous is null ? 0 : Math.Sign(m_NavBarController.PlaceOf(buttonType) - m_NavBarController.PlaceOf(m_SelectedType));
        m_SelectedScreen = screen;
        m_SelectedType = buttonType;
        // Its end puts away what it was about to leave.
        m_Switch?.Stop();
        ((INavBarScreen)screen).SetActive(true);
        m_Switch = Run(Switch(screen, previous, way));
    }

    public bool TryToOpen(ENavBarButton section) => m_NavBarController.TryToOpen(section);

    /// <summary>The new page is in its place at once, and the old one put away.</summary>
    public void EndGlide() => m_Switch?.Stop();

    /// <summary>The main menu goes: its page is put away and forgotten, so that the next visit opens one anew.</summary>
    public void Dispose()
    {
        m_Switch?.Stop();
        (m_SelectedScreen as INavBarScreen)?.SetActive(false);
        m_SelectedScreen = null;
    }

    /// <summary>The second half of a double tap comes while the page still glides in, and asks nothing of it.</summary>
    private void OpenScreenFromButton(NavBarButton button)
    {
        if (button.ButtonType != m_SelectedType || m_Switch is not { IsRunning: true })
            SelectScreen(button.ButtonType, shouldCloseOpenedPopups: false);
    }

    private Component PageOf(ENavBarButton type) =>
        m_Pages.TryGetValue(type, out var known)
            ? known
            : m_Pages[type] = Create(m_NavBarController.Find(type)!.Page.Page!, m_Screens, page => page.Active = false);

    /// <summary>The new page builds itself up beside the old one, then both glide over.</summary>
    private IEnumerator<Wait> Switch(Component screen, Component? previous, int way)
    {
        try
        {
            float width = m_Screens.Rect.Width;
            screen.Rect.Anchored = new(way * width, 0);
            while (!((INavBarScreen)screen).IsReadyToBeShown)
                yield return Wait.Frame;
            if (previous is null)
                yield break;
            Sound.Post("pageGlide", this);
            // What still flies belongs to the page that goes.
            foreach (var flight in previous.AllBelow(new List<TargetedParticleSpawner>()))
                flight.Clear();
            previous.AnchorTo(new(-way * width, 0), GlideSeconds).Ease(Ease.OutQuart).On(Clock.Real);
            yield return screen.AnchorTo(default, GlideSeconds).Ease(Ease.OutQuart).On(Clock.Real);
        }
        finally
        {
            Rest(screen);
            if (previous is not null)
            {
                Rest(previous);
                // The player may have gone back to it meanwhile.
                if (previous != m_SelectedScreen)
                    ((INavBarScreen)previous).SetActive(false);
            }
        }
    }

    private static void Rest(Component page)
    {
        page.StopTweens();
        page.Rect.Anchored = default;
    }
}
