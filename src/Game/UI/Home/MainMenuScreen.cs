using Tumbrix.Armory;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.UI;

/// <summary>The main menu over the player's base: its pages, and what happens on each arrival.</summary>
public sealed class MainMenuScreen : UIScreen, IRuntimeDeepLinkRunner
{
    private const string ShopDeepLinkToken = "shop",
        ArmoryDeepLinkToken = "armory",
        HomeDeepLinkToken = "home",
        SeasonDeepLinkToken = "season",
        ChampionsLeagueDeepLinkToken = "champions-league",
        WidgetsDeepLinkToken = "widgets";

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    [Inject]
    private MainMenuSequenceManager m_MainMenuSequenceManager = null!;

    [Inject]
    private MetaManager m_MetaManager = null!;

    [Inject]
    private PlayDoor m_Door = null!;

    [Inject]
    private UIFrame m_UiFrame = null!;

    private NavBarScreensController m_NavBarScreens = null!;
    private Voice? m_Ambient;

    public HomeScreen HomeScreen => m_NavBarScreens.HomeScreen;

    public NavBarScreensController NavBarScreensController => m_NavBarScreens;

    protected override void Build(Builder b) => b.Fill().With<CardsPackReceiver>().Use(out m_NavBarScreens, x => x.Active = false);

    // The flow of the game

    /// <summary>The pages come with the arrival, once the base stands.</summary>
    public void Show()
    {
        Active = true;
        m_Ambient = Sound.Post("ambientStart", this);
    }

    public void Hide()
    {
        Active = false;
        m_Ambient?.Stop(1);
    }

    protected override void OnEnable()
    {
        if (m_GameEventsDispatcher.CurrentPhase != GamePhase.MAIN_MENU)
            Active = false;
    }

    protected override void OnDisable()
    {
        m_NavBarScreens.Dispose();
        m_NavBarScreens.Active = false;
    }

    // Arrival

    /// <summary>Called when the base stands there.</summary>
    public void RunSequence() => Run(ShowSequence());

    private IEnumerator<Wait> ShowSequence()
    {
        HomeScreen.DisableSequenceRunner();
        yield return Wait.For(m_MainMenuSequenceManager.RunEnterMainMenuSequence(this, m_MetaManager));
        HomeScreen.ActivateSequenceRunner();
    }

    public void ShowHomeScreen()
    {
        ReturnToNavBarScreens();
        m_NavBarScreens.SelectHomeScreen(shouldCloseOpenedPopups: false);
        m_NavBarScreens.Arrive();
        Profile.Reach("home page");
    }

    public void ReturnToNavBarScreens() => m_NavBarScreens.Active = true;

    public void HideEverything() => m_NavBarScreens.Active = false;

    /// <summary>The pages make way for a cannon on offer, and come back when its screen closes.</summary>
    public void ShowArmorySpecialOffer(ShopProduct product, Action? onScreenClose)
    {
        HideEverything();
        m_UiFrame.Open<SpecialOfferScreen>(new SpecialOfferScreenProperties(product, () =>
            {
                onScreenClose?.Invoke();
                ReturnToNavBarScreens();
            }));
    }

    /// <summary>A feature takes the play button over, with a word of its own on it. It may call what it is given to start the level. Null: as usual.</summary>
    public void SetPlayButtonModifiedAction(Action<Action>? additionalAction, string playButtonText)
    {
        m_Door.TakeOver(additionalAction);
        HomeScreen.PlayButtonSelector.SetPlayButtonText(playButtonText);
    }

    // Links

    /// <summary>Opens a page as a tap on the bar would: so none that is locked, and none while the bar is away.</summary>
    public void RunLink(DeepLink deepLink)
    {
        if (!m_NavBarScreens.ActiveInTree)
            return;
        switch (deepLink.DropToken())
        {
            case ShopDeepLinkToken:
                m_NavBarScreens.TryToOpen(ENavBarButton.Shop);
                break;
            case ArmoryDeepLinkToken:
                m_NavBarScreens.TryToOpen(ENavBarButton.Armory);
                break;
            case HomeDeepLinkToken:
                if (m_NavBarScreens.TryToOpen(ENavBarButton.HomeScreen) && deepLink.DropToken() == WidgetsDeepLinkToken)
                    HomeScreen.TryOpenWidget(deepLink);
                break;
            case SeasonDeepLinkToken:
                if (!m_NavBarScreens.TryToOpen(ENavBarButton.SeasonScreen))
                    m_NavBarScreens.TryToOpen(ENavBarButton.PreludeSeasonScreen);
                break;
            case ChampionsLeagueDeepLinkToken:
                m_NavBarScreens.TryToOpen(ENavBarButton.ChampionsLeague);
                break;
        }
    }
}
