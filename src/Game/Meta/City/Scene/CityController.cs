/*
 * Sets up the city scene and passes the game's requests on to its parts. Build makes the camera,
 * the evening air and the controllers, and OnCreate then loads the model and joins them together.
 * Progress in the model goes out through a single callback, and the mission button is added to the
 * home screen once the tutorial is over. The intro flies the camera in while the bubbles are
 * covered.
 */
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>The player's base as a city: its scene, and what the rest of the game may ask of it.</summary>
public sealed class CityController : Component, IMetaController
{
    private const float IntroSeconds = 2.6f;

    [Inject]
    private CityModel m_City = null!;

    [Inject]
    private CityMissionsController m_Missions = null!;

    [Inject]
    private UIFrame m_UiFrame = null!;

    [Inject]
    private MetaManager m_Meta = null!;

    [Inject]
    private Instantiator m_Instantiator = null!;

    private CityEvening m_Evening = null!;
    private CityCamera m_Camera = null!;
    private CityBuildingsController m_BuildingsController = null!;
    private CityPvpController m_PvpController = null!;
    private CityConstructionController m_ConstructionController = null!;
    private CityMissionButton? m_MissionButton;
    private CityCheats m_Cheats = null!;
    /// <summary>
    /// Holds one listener: a later callback replaces the earlier one, and progress made before any
    /// is set goes unreported.
    /// </summary>
    private Action? m_ProgressionCallback;

    public CityBuildingsController BuildingsController => m_BuildingsController;

    public IPvpController PvpController => m_PvpController;

    public IConstructionController ConstructionController => m_ConstructionController;

    /// <summary>
    /// In world space, so it moves with the city, while DomesScale is a fixed size.
    /// </summary>
    public Vector3 DomesPosition => ToWorld(new(0, 0, -0.6f));

    public Vector3 DomesScale => new(1.4f, 1.1f, 1.62f);

    public bool HasBricksCapacity => true;

    protected override void Build(Builder b) =>
        b.Camera().Use(out m_Evening).Use(out m_Camera).Use(out m_PvpController).Use(out m_BuildingsController);

    protected override void OnCreate()
    {
        // Must come before Init, which makes one controller for each building it finds in the
        // model.
        m_City.Load();
        m_City.OnProgressed.Listen(this, NotifyProgression);
        m_ConstructionController = new(m_BuildingsController);
        m_BuildingsController.Init(m_Camera, m_PvpController);
        m_Missions.LoadMissions();
        // Tried again when the tutorial ends, because the attempt on the next line gives up while
        // it is running.
        m_BuildingsController.Onboarding.OnFinished += TryShowMissions;
        TryShowMissions();
        m_Cheats = m_Instantiator.New<CityCheats>(m_BuildingsController);
        DebugPanel.Add(m_Cheats);
    }

    protected override void OnDestroy()
    {
        // The button is a child of the home screen and not of the city, so it has to be taken down
        // separately.
        m_MissionButton?.Destroy();
        DebugPanel.Remove(m_Cheats);
    }

    public void SetHomeScreenCameraMode() => m_BuildingsController.CityUi.IsCovered = false;

    /// <summary>The camera stays where it is; only the bubbles make room for the ranking.</summary>
    public void SetGodTierCameraMode() => m_BuildingsController.CityUi.IsCovered = true;

    /// <summary>
    /// Calls the component's own Destroy, not this method again.
    /// </summary>
    void IMetaController.Destroy() => Destroy();

    public void SetProgressNotificationCallback(Action callback) => m_ProgressionCallback = callback;

    public void ShowMetaUi() => m_BuildingsController.CityUi.SetVisibility(true);

    public void HideMetaUi() => m_BuildingsController.CityUi.SetVisibility(false);

    public int GetBricksCapacityByChampionsLeague(int championsLeagueTier) => m_City.Settings.GetBricksCapacityByLeagueTier(championsLeagueTier);

    /// <summary>The first sight of it: out of the clouds, and down to where the town hall will stand.</summary>
    public IEnumerator<Wait> StartTransitionIntroRoutine()
    {
        // Keeps the bubbles out of the flight, and is undone after FlyIn has ended.
        m_BuildingsController.CityUi.IsCovered = true;
        m_Meta.ShieldDomesController?.Show(0, animate: false);
        Sound.Post("baseNext", this);
        var clouds = Create<CloudCover>(this);
        // The clouds remove themselves when they have lifted, whether or not the camera has
        // landed.
        clouds.Lift().Then(() => clouds.Destroy());
        // Given the same time as the flight, so the haze reaches its usual distance as the camera
        // arrives.
        m_Evening.CloseIn(IntroSeconds);
        yield return m_Camera.FlyIn(IntroSeconds);
        m_BuildingsController.CityUi.IsCovered = false;
    }

    private void NotifyProgression() => m_ProgressionCallback?.Invoke();

    private void TryShowMissions()
    {
        // May be called again at any time: an existing button is kept, so there is never a second
        // one. Without active missions or a home screen it leaves things as they are.
        if (m_BuildingsController.Onboarding.InOnboarding || m_MissionButton is not null || m_Missions.ActiveMissions.Count == 0)
            return;
        if (m_UiFrame.GetScreen<MainMenuScreen>()?.HomeScreen is not { } home)
            return;
        m_MissionButton = Create<CityMissionButton>(home);
        home.AddEventButton(m_MissionButton, HomePlace.CityMissions);
    }
}
