/*
 * Directs the city scene and decides what may happen in it at one time. Init builds a controller
 * and a bubble for each building and listens to the model's signals, which then start brick
 * flights, level-up shows and league news. Sheets and celebrations take the focus through
 * SetFocused, which hides the city's interface, and give it back when they end. Routines that must
 * not disturb the player wait for IsInCity, which is false while the focus is taken.
 */
using Tumbrix.Armory;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>Stages what happens in the city: bricks that come and go, the sheets of the buildings, and what is presented after a claim.</summary>
public sealed class CityBuildingsController : Component
{
    private const float LeagueDelay = 1.5f,
        AfterLevelUpDelay = 1;

    [Inject]
    private CityModel m_City = null!;

    [Inject]
    private UIFrame m_UiFrame = null!;

    [Inject]
    private ChampionsLeagueManager m_League = null!;

    [Inject]
    private CurrencyManager m_Currency = null!;

    [Inject]
    private CardsPresenter m_Cards = null!;

    [Inject]
    private MetaManager m_Meta = null!;

    [Inject]
    private Instantiator m_Instantiator = null!;

    private readonly Dictionary<EBuildingId, BuildingController> m_BuildingControllers = [];
    private CityScenery m_Scenery = null!;
    private BricksPileBuilding m_Pile = null!;
    private CityUi m_CityUi = null!;
    private CityPvpController m_Pvp = null!;
    private CityInput m_Input = null!;
    /// <summary>
    /// Null when the frame has no main menu screen, so its users check for that.
    /// </summary>
    private MainMenuScreen? m_Menu;
    private CityLeagueNews m_LeagueNews = null!;

    /// <summary>The camera is away from the city for a sheet or a celebration.</summary>
    private bool m_IsFocused;

    public CityUi CityUi => m_CityUi;

    public CityCamera CityCamera { get; private set; } = null!;

    public CityOnboarding Onboarding { get; private set; } = null!;

    /// <summary>The player looks at his city, and nothing lies over it.</summary>
    public bool IsInCity =>
        !m_IsFocused
        && m_CityUi.IsShown
        && m_UiFrame.GetTopPopup() is null
        && m_UiFrame.GetTopScreen() is null or MainMenuScreen
        && (m_Menu is not { Active: true } || m_Menu.HomeScreen.ActiveInTree);

    protected override void Build(Builder b) => b.Use(out m_Scenery).Use(out m_Pile).Use(out m_CityUi);

    /// <summary>
    /// CityController calls this once, after the city is loaded, since the buildings are read from
    /// the model here. OnUpdate relies on the Onboarding and m_Input that are made here.
    /// </summary>
    public void Init(CityCamera camera, CityPvpController pvp)
    {
        CityCamera = camera;
        m_Pvp = pvp;
        pvp.City = this;
        m_Input = new(this);
        m_Menu = m_UiFrame.GetScreen<MainMenuScreen>();
        m_LeagueNews = m_Instantiator.New<CityLeagueNews>();
        Onboarding = m_Instantiator.New<CityOnboarding>(this);
        foreach (var building in m_City.Buildings)
        {
            // The building is handed over in the template because the controller's Build already
            // reads it.
            var controller = Create(new Template<BuildingController>(x => x.Building = building), this, x => x.Name = building.Id.ToString());
            controller.Bubble = m_CityUi.AddBubble(controller, this);
            building.OnLeveledUp += isNewStage => OnLeveledUp(controller, isNewStage);
            m_BuildingControllers[building.Id] = controller;
        }
        m_Pile.Init(m_CityUi.PileLabel);
        Onboarding.Init();
        m_Scenery.Show(isAnimated: false);
        m_City.OnBricksSpent.Listen(this, OnBricksSpent);
        m_City.OnBricksLost.Listen(this, m_Pile.Refresh);
        m_City.OnJobCompleted.Listen(this, TriggerChampionLeagueProgress);
        m_Currency.OnCoinsChanged.Listen(this, m_City.RefreshBuildings);
        m_League.OnCacheUpdated.Listen(this, m_Pile.Refresh);
        if (m_Menu is not null)
            m_Menu.HomeScreen.OnActive.Listen(this, OnHomeActive);
    }

    /// <summary>
    /// Taps on buildings are read only outside the tutorial, which steers its own steps.
    /// </summary>
    protected override void OnUpdate()
    {
        FitHomePage();
        if (Onboarding.InOnboarding)
            Onboarding.ManageStepTransitions();
        else
            m_Input.Update();
    }

    /// <summary>
    /// The model is injected, yet its life ends with this component.
    /// </summary>
    protected override void OnDestroy() => m_City.Dispose();

    /// <summary>
    /// Throws for an id that the city has no building for.
    /// </summary>
    public BuildingController GetBuildingController(EBuildingId id) => m_BuildingControllers[id];

    // Bricks

    /// <summary>Takes in what the levels have brought: into the tutorial's building sites, or onto the pile.</summary>
    public IEnumerator<Wait> AddBricksSequence(Action<int>? onBricksAdded, Func<IEnumerator<Wait>?> closingRoutineGetter)
    {
        // The tutorial takes over the whole sequence, so the pile and the visibility modes below
        // are left alone.
        if (Onboarding.InOnboarding)
        {
            yield return Wait.For(Onboarding.AddBricksSequence(onBricksAdded, closingRoutineGetter));
            yield break;
        }
        m_CityUi.SetVisibilityMode(VisibilityModes.BricksPileBubble);
        yield return Wait.For(AddBricksToPileSequence(onBricksAdded, closingRoutineGetter));
        m_CityUi.SetVisibilityMode(VisibilityModes.All);
    }

    public IEnumerator<Wait> AddBricksToPileSequence(Action<int>? onBricksAdded, Func<IEnumerator<Wait>?> closingRoutineGetter)
    {
        // Both numbers are read before the bank is poured, as the pile's animation needs the state
        // from before: with 40 on the pile and 12 banked, it starts at 40 and adds 12.
        int start = m_City.Bricks,
            bricks = m_City.BankedBricks;
        m_CityUi.SetVisibility(true);
        // Its widgets see where the player stands, and then catch up with what the bricks have brought him.
        m_UiFrame.Open<EmptyConstructionScreen>();
        m_City.PourBankIntoPile();
        onBricksAdded?.Invoke(bricks);
        // The clean-up also runs when a step throws or the routine is disposed halfway, so the
        // empty screen doesn't stay open over the city.
        try
        {
            yield return Wait.For(m_Pile.AddBricksSequence(start, bricks));
            // The getter is asked only now, so a closing routine that was set during the animation
            // is still found.
            yield return Wait.For(closingRoutineGetter());
        }
        finally
        {
            m_UiFrame.TryClose<EmptyConstructionScreen>();
            m_CityUi.SetVisibility(false);
        }
    }

    private void OnBricksSpent(int bricks, Building building) => m_Pile.SpendBricks(bricks, m_BuildingControllers[building.Id].ReceiveBricksPosition);

    // Sheets and camera

    public void OpenBuildingView(Building building, bool upgrade = false, bool showInnerView = false)
    {
        // A second tap is dropped while a sheet or celebration has the focus. The focus is given
        // back by GoBackToCity, which the sheet starts through the callback in its properties.
        if (m_IsFocused)
            return;
        SetFocused(true);
        CityCamera.FocusBuilding(building.Id);
        var properties = new BuildingViewProperties(building, upgrade, showInnerView, claim => Run(GoBackToCity(building, claim)));
        if (building.Id == EBuildingId.TownHall)
            m_UiFrame.Open<MainBuildingViewPopup>(properties);
        else
            m_UiFrame.Open<BuildingViewPopup>(properties);
    }

    /// <summary>With the main menu out of the way, and back afterwards.</summary>
    public void PresentWithoutMenu(IEnumerator<Wait> presentation)
    {
        // When something else has the focus, the presentation is dropped and not queued. Callers
        // that can't lose its effect must check first, as OnLeveledUp does.
        if (!m_IsFocused)
            Run(Present());

        IEnumerator<Wait> Present()
        {
            SetFocused(true);
            yield return Wait.For(presentation);
            SetFocused(false);
        }
    }

    /// <summary>What was claimed on a sheet is paid where the player sees it come.</summary>
    private IEnumerator<Wait> GoBackToCity(Building building, Job? claim)
    {
        CityCamera.FocusCity();
        // The focus is held until the camera has arrived, so no other sheet can open during the
        // glide. The claim comes last, when the bubbles are visible again.
        yield return Wait.Seconds(CityCamera.GlideSeconds);
        SetFocused(false);
        if (claim is not null)
            m_BuildingControllers[building.Id].Bubble.ClaimJob(claim);
    }

    private void SetFocused(bool isFocused)
    {
        m_IsFocused = isFocused;
        m_CityUi.SetVisibility(!isFocused);
        m_Pvp.SetVisibility(!isFocused);
        if (isFocused)
            m_Meta.ShieldDomesController?.FadeOut();
        else
            m_Meta.ShieldDomesController?.FadeIn();
        // The city's own parts above are switched in any case. The menu is touched only if it is
        // open, so giving back the focus doesn't bring up a closed one.
        if (m_Menu is not { Active: true })
            return;
        if (isFocused)
            m_Menu.HideEverything();
        else
            m_Menu.ShowHomeScreen();
    }

    /// <summary>Widgets and side buttons would cover the edges of a city that fills the picture.</summary>
    private void FitHomePage()
    {
        // Asked in each frame, which costs little, since SetRoom returns at once while the room is
        // unchanged.
        if (m_Menu is { Active: true, HomeScreen.ActiveInTree: true })
            CityCamera.SetRoom(m_Menu.HomeScreen.RoomForBase);
    }

    /// <summary>Cards and coins may have changed on another page.</summary>
    private void OnHomeActive(bool isActive) => m_City.RefreshBuildings();

    // Presentations

    /// <summary>A building that is finished, or has a new look, is shown from near by until the player has seen enough.</summary>
    public IEnumerator<Wait> TriggerGlowUpBuildingRoutine(BuildingController building, bool upgrading)
    {
        // Set by the popup's callback, and the camera stays near the building until then.
        bool isDone = false;
        CityCamera.FocusGlowUp(building.Building.Id);
        yield return Wait.For(building.GlowUp());
        m_Scenery.Show(isAnimated: true);
        var popup = m_UiFrame.Open<BuildingConstructionFinishedPopup>(
            new BuildingConstructionFinishedPopupProperties(building.Building, upgrading, () => isDone = true)
        );
        yield return Wait.Until(() => isDone);
        CityCamera.FocusCity();
    }

    public IEnumerator<Wait> TriggerAfterLevelingUpBuildingRoutine(bool forceTriggerLeague)
    {
        yield return Wait.Seconds(AfterLevelUpDelay);
        // In the tutorial it goes on without waiting for a free view of the city.
        yield return Wait.Until(() => Onboarding.InOnboarding || IsInCity);
        yield return Wait.For(m_Cards.PresentationRoutine());
        // No further delay for the league here, as AfterLevelUpDelay has already passed. News
        // after a finished job waits for LeagueDelay instead.
        if (forceTriggerLeague || m_LeagueNews.AreDue)
            yield return Wait.For(TriggerChampionLeagueRoutine(0));
    }

    private void OnLeveledUp(BuildingController building, bool isNewStage)
    {
        // The focus is checked here as well as in PresentWithoutMenu, because a dropped
        // presentation would leave the old model standing. A level without a new stage, or one
        // gained under an open sheet, takes the short way and swaps the model at once.
        if (isNewStage && !m_IsFocused)
            PresentWithoutMenu(TriggerGlowUpBuildingRoutine(building, upgrading: true));
        else
        {
            building.ShowLevelUp();
            m_Scenery.Show(isAnimated: true);
        }
        m_Pile.Refresh();
        Run(TellLevelUp(building));
    }

    private IEnumerator<Wait> TellLevelUp(BuildingController building)
    {
        // This is started right after the show, but holds back the skill points and cards until
        // the city is in plain view.
        yield return Wait.Until(() => IsInCity);
        building.Bubble.ShowSkillPoints();
        yield return Wait.For(TriggerAfterLevelingUpBuildingRoutine(forceTriggerLeague: false));
    }

    private void TriggerChampionLeagueProgress()
    {
        if (m_LeagueNews.AreDue)
            Run(TriggerChampionLeagueRoutine(LeagueDelay));
    }

    private IEnumerator<Wait> TriggerChampionLeagueRoutine(float waitTime)
    {
        // Marked before the waiting, so that another level or job in the meantime doesn't tell the
        // same news twice.
        m_LeagueNews.MarkAsTold();
        yield return Wait.Seconds(waitTime);
        yield return Wait.Until(() => Onboarding.InOnboarding || IsInCity);
        yield return Wait.For(m_League.TryShowProgress());
        m_Pile.Refresh();
    }
}
