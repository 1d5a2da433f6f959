/*
 * Keeps one DioramaController for each diorama in view, made on demand and placed in a row, and
 * moves the camera, sea and flags among them. Events of the player's diorama are passed on to the
 * controller of the current one, to the stars and to the progression callback. Construction runs
 * in two coroutines: TriggerMainMenuSequenceCoroutine builds and celebrates, then
 * TriggerAfterMainMenuSequenceCoroutine travels on. Both rely on m_ConstructionDioramaIndex, noted
 * before building, to tell whether the player's index has moved since. Paging through other
 * dioramas uses the same camera travel, which also clears away those left behind.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.Social;

namespace Tumbrix.Meta;

/// <summary>The player's base as a world of dioramas: each stands on the sea beside the one before, and the camera travels on to the next when one is complete.</summary>
public sealed class DioramaWorldController : Component, IMetaController, IConstructionController, IPvpController
{
    private const float JourneyCoverSeconds = 0.5f;

    /// <summary>The way from one diorama to the next.</summary>
    public Vector3 DioramaWorldOffset = new(44, 0, 0);
    public string CloseSound = "cameraAway";

    /// <summary>Where failed attackers leave their flags: on the shore, in degrees from the side of the camera.</summary>
    public float[] GroundFlagAngles = [-38, 34, -68];
    public float ShoreRadius = 5.8f;

    [Inject]
    private DioramaManager m_DioramaManager = null!;

    [Inject]
    private IPiggyRaceManager m_Race = null!;

    [Inject]
    private DioramaFactory m_DioramaFactory = null!;

    [Inject]
    private DioramaInstantiator m_DioramaInstantiator = null!;

    [Inject]
    private PlayerDiorama m_PlayerDiorama = null!;

    [Inject]
    private DioramaNavigation m_Navigation = null!;

    [Inject]
    private ITruePvp m_Pvp = null!;

    [Inject]
    private DioramaStarsEventListener m_Stars = null!;

    private readonly Dictionary<int, DioramaController> m_DioramaControllers = [];
    private Node m_DioramasRoot = null!;
    private DioramaSea m_Sea = null!;
    private DioramaCameraController m_DioramaCameraController = null!;
    private DioramaCompletedCelebrationSequence m_Celebration = null!;
    private DioramaPvpAnimationController m_Flags = null!;
    /// <summary>
    /// The origin is -1 until the first diorama is made; that one then stands at zero and the
    /// others are placed by their distance in index from it.
    /// </summary>
    private int m_OriginDioramaId = -1,
        m_ConstructionDioramaIndex;

    /// <summary>
    /// Runs once, between the next construction and the decision whether to celebrate.
    /// </summary>
    private Func<IEnumerator<Wait>>? m_ExtraRoutine;
    private Action? m_ProgressionCallback;

    public Signal<int> OnResourcesSpent { get; } = new();

    public IPvpController PvpController => this;

    public DioramaPvpAnimationController Flags => m_Flags;

    public IConstructionController ConstructionController => this;

    public Vector3 DomesPosition => CurrentDiorama.Position;

    public bool HasBricksCapacity => false;

    /// <summary>The last construction finished the diorama on which it began.</summary>
    public bool IsDioramaCompleted => m_ConstructionDioramaIndex != m_PlayerDiorama.DioramaIndex;

    /// <summary>The one under construction; it appears when it is first asked for.</summary>
    public DioramaController CurrentDiorama => InitializeDioramaIfNeeded(m_PlayerDiorama);

    protected override void Build(Builder b) =>
        b.Camera().Use(out m_Sea).Child(out m_DioramasRoot, c => { }).Use(out m_DioramaCameraController).Use(out m_Celebration).Use(out m_Flags);

    protected override void OnCreate()
    {
        m_PlayerDiorama.OnSegmentProgressed.Listen(this, RefreshSegment);
        m_PlayerDiorama.OnSegmentCompleted.Listen(this, OnSegmentCompleted);
        m_PlayerDiorama.OnDioramaCompleted.Listen(this, OnDioramaCompleted);
        m_PlayerDiorama.OnDioramaDamaged.Listen(this, OnDioramaDamaged);
        m_PlayerDiorama.OnDioramaRepaired.Listen(this, OnDioramaRepaired);
        m_DioramaManager.OnResourcesSpent.Listen(this, NotifyResourcesSpent);
        // Equal to the player's index from the start, so that IsDioramaCompleted is false until a
        // construction moves that index.
        m_ConstructionDioramaIndex = m_PlayerDiorama.DioramaIndex;
        // Asking for CurrentDiorama here makes the player's own diorama first, which fixes it as
        // the origin of the row.
        m_DioramaCameraController.SetCameraPosition(CurrentDiorama.Position);
        m_Sea.Show(m_PlayerDiorama.DioramaIndex);
        m_DioramaCameraController.Camera.Enabled = true;
        // The flags are given functions rather than points, so a place asked for later follows the
        // current base and its buildings.
        m_Flags.Plant(Enumerable.Range(0, BaseModel.Buildings).Select(SegmentFlagPlace), GroundFlagAngles.Select(GroundFlagPlace));
    }

    // The base as everybody knows it

    public void SetHomeScreenCameraMode()
    {
        // Silent when the camera is out already, so repeated calls don't repeat the sound.
        if (!m_DioramaCameraController.IsZoomedOut)
            Sound.Post(CloseSound, this);
        m_DioramaCameraController.CamZoomOut();
    }

    public void SetGodTierCameraMode() => m_DioramaCameraController.SetGodTierZoom();

    public void SetAttackedCameraMode() => m_DioramaCameraController.SetAttackedZoom();

    public void ContinueAfterPvpAnimation() => ShowMetaUi();

    void IMetaController.Destroy() => Destroy();

    /// <summary>
    /// There is room for one callback; a later call replaces the former.
    /// </summary>
    public void SetProgressNotificationCallback(Action callback) => m_ProgressionCallback = callback;

    public void ShowMetaUi()
    {
        // Only a building that is begun and not done gets its sign; at exactly 0 or 1 nothing is
        // shown.
        var segment = CurrentDiorama.GetSegmentController(m_PlayerDiorama.DioramaSegmentIndex);
        if (segment.CurrentProgress is > 0 and < 1)
            segment.ShowHud(shouldAnimate: true);
    }

    public void HideMetaUi() => CurrentDiorama.GetSegmentController(m_PlayerDiorama.DioramaSegmentIndex).HideHud(shouldAnimate: false);

    public int GetBricksCapacityByChampionsLeague(int championsLeagueTier) => 0;

    // Looking at others of the player's dioramas

    /// <summary>The bases that the camera has left behind are taken away, so that paging through a hundred costs no memory.</summary>
    public Tween TransitionCameraToDiorama(int dioramaIndex, bool isPaging = false)
    {
        var camera = m_DioramaCameraController;
        // The goal is made before the camera leaves, so there is something to arrive at, and
        // before the clearing, which spares it because its distance is 0.
        var goal = InitializeDioramaIfNeeded(GetDioramaProgressDataForDiorama(dioramaIndex)).Position;
        m_Sea.Show(dioramaIndex, isPaging ? camera.PagingDuration : camera.TransitionDuration);
        // Two clearings: a wide one now, so that neighbours still in sight stay during the move,
        // and a strict one on arrival. Paging to 10 first keeps 7 to 13, then only 10 and the
        // player's own.
        RemoveDioramas(around: dioramaIndex, beyond: isPaging ? 3 : 1);
        return (isPaging ? camera.PageToPosition(goal) : camera.TransitionToPosition(goal)).Then(() => RemoveDioramas(dioramaIndex, beyond: 0));
    }

    /// <summary>
    /// A diorama that isn't built at the moment is passed over, not made.
    /// </summary>
    public void SetSegmentsRotation(int dioramaIndex, Quaternion rotation, float duration) =>
        m_DioramaControllers.GetValueOrDefault(dioramaIndex)?.SetSegmentsRotation(rotation, duration);

    public void SetDioramaViewerCameraMode() => m_DioramaCameraController.SetDioramaViewerZoom();

    /// <summary>Those before the current one are complete, those after it empty.</summary>
    public DioramaBase GetDioramaProgressDataForDiorama(int dioramaIndex) =>
        dioramaIndex.CompareTo(m_PlayerDiorama.DioramaIndex) switch
        {
            0 => m_PlayerDiorama,
            < 0 => m_DioramaFactory.CreateCompletedDiorama(dioramaIndex, isDamaged: false, shieldsCount: 0),
            _ => m_DioramaFactory.CreateEmptyDiorama(dioramaIndex, isDamaged: false, shieldsCount: 0),
        };

    // Construction

    public void SetExtraRoutine(Func<IEnumerator<Wait>> routine) => m_ExtraRoutine = routine;

    public bool CanTriggerChampionLeagueShowProgress() => true;

    public IEnumerator<Wait> TriggerMainMenuSequenceCoroutine()
    {
        // Noted before any bricks are spent. If the player's index goes from 4 to 5 during the
        // sequence, IsDioramaCompleted becomes true, and this still names the base to celebrate.
        m_ConstructionDioramaIndex = m_PlayerDiorama.DioramaIndex;
        m_DioramaCameraController.CamReset(m_Race.IsPlayerOnEvent);
        // Held in a local, because CurrentDiorama gives the next base as soon as the index moves
        // on, while the closing and the cheering belong to this one.
        var diorama = CurrentDiorama;
        yield return Wait.For(diorama.TriggerConstructionSequenceCoroutine(m_DioramaManager.Resources));
        // Cleared before it runs, so that it runs once and a routine set meanwhile is kept for the
        // next construction.
        var extra = m_ExtraRoutine;
        m_ExtraRoutine = null;
        if (extra is not null)
            yield return Wait.For(extra());
        diorama.AnimationSequence.FinishAndClose();
        if (!IsDioramaCompleted)
        {
            m_DioramaCameraController.CamZoomOut();
            yield break;
        }
        m_DioramaCameraController.SetCelebrationZoom();
        diorama.Cheer();
        // The index has moved on already, so 1 means that diorama 0 has just been completed.
        yield return Wait.For(m_Celebration.Show(m_ConstructionDioramaIndex, showTutorialPopup: m_PlayerDiorama.DioramaIndex == 1));
    }

    /// <summary>For developers: celebrates the base as it stands, and changes nothing.</summary>
    internal IEnumerator<Wait> TestCelebration(bool showTutorialPopup) => m_Celebration.Show(m_PlayerDiorama.DioramaIndex, showTutorialPopup);

    /// <summary>The camera travels on to the next diorama.</summary>
    public IEnumerator<Wait> TriggerAfterMainMenuSequenceCoroutine()
    {
        // Depends on the index noted by TriggerMainMenuSequenceCoroutine, so it must run after
        // that one and before another construction overwrites it.
        if (!IsDioramaCompleted)
            yield break;
        // The callback given to the journey changes isJourneyOpen when it is called, and the wait
        // further down ends on that; hasJourney stays as it was to choose the branch.
        bool hasJourney = m_Navigation.HasJourney(m_ConstructionDioramaIndex),
            isJourneyOpen = hasJourney;
        if (hasJourney)
        {
            m_Navigation.OpenCompletedJourney(() => isJourneyOpen = false);
            yield return Wait.Seconds(JourneyCoverSeconds);
        }
        else
            yield return Wait.For(m_Navigation.ShowComingSoonPopup());
        // The travel starts before the branch: behind a journey it is finished at once, otherwise
        // it is waited for while the presentation is up.
        var travel = TransitionCameraToDiorama(m_PlayerDiorama.DioramaIndex);
        m_Flags.InitializePvpFlags();
        if (hasJourney)
        {
            // Nobody sees the way behind the journey, which has named the next base, too.
            travel.Finish();
            yield return Wait.Until(() => !isJourneyOpen);
        }
        else
        {
            m_Celebration.ShowDioramaPresentation(m_PlayerDiorama.DioramaIndex);
            yield return travel;
            yield return Wait.For(m_Celebration.HidePresentation());
        }
        m_DioramaCameraController.CamZoomOut();
    }

    /// <summary>
    /// Returns the known controller if there is one, without giving it the data passed in; only a
    /// new one is initialised from that data.
    /// </summary>
    private DioramaController InitializeDioramaIfNeeded(DioramaBase diorama)
    {
        int index = diorama.DioramaIndex;
        if (m_DioramaControllers.TryGetValue(index, out var known))
            return known;
        if (m_OriginDioramaId < 0)
            m_OriginDioramaId = index;
        var controller = m_DioramaInstantiator.InstantiateAndInitializeDiorama(diorama, m_DioramasRoot, animate: true);
        // Relative to the origin, so indices may lie on either side: with origin 7, diorama 9
        // stands at x = 88 and diorama 6 at x = -44.
        controller.LocalPosition = DioramaWorldOffset * (index - m_OriginDioramaId);
        controller.LeadSigns(m_Flags.KeepClear);
        return m_DioramaControllers[index] = controller;
    }

    private void RemoveDioramas(int around, int beyond)
    {
        // A dictionary allows Remove while it is being enumerated, but not adding, so nothing here
        // may create a diorama. The player's own is spared at any distance, since events and flags
        // go on using it.
        foreach (var (index, controller) in m_DioramaControllers)
            if (index != m_PlayerDiorama.DioramaIndex && Math.Abs(index - around) > beyond && m_DioramaControllers.Remove(index))
                controller.Destroy();
    }

    /// <summary>On top of a building, as high as it stands. Where a base has fewer buildings, the flags left over stand on its shore.</summary>
    private Func<Vector3> SegmentFlagPlace(int index)
    {
        // The last building's spare place is at 70 degrees, and each one before it is 35 less: 35,
        // then 0.
        var shore = GroundFlagPlace(70 - 35 * (BaseModel.Buildings - 1 - index));
        return () => index < m_PlayerDiorama.SegmentsCount ? CurrentDiorama.GetSegmentWorldPosition(index) : shore();
    }

    private Func<Vector3> GroundFlagPlace(float angle)
    {
        // SinCos gives the sine first, so 0 degrees points along -Z and 90 along +X.
        var (x, z) = MathF.SinCos(float.DegreesToRadians(angle));
        return () => CurrentDiorama.Position + new Vector3(x, 0, -z) * ShoreRadius;
    }

    // What happens to the player's diorama

    private void RefreshSegment(DioramaBase diorama) =>
        CurrentDiorama.RefreshSegment(
            diorama.DioramaSegmentIndex,
            diorama.GetDioramaProgressFactorForSegment(diorama.DioramaIndex, diorama.DioramaSegmentIndex),
            diorama.RemainingResourcesToCompleteCurrentSegment
        );

    private void OnSegmentCompleted(DioramaBase diorama)
    {
        m_Stars.OnSegmentCompleted(CurrentDiorama.GetSegmentController(diorama.DioramaSegmentIndex).ParticleTargetPosition);
        m_ProgressionCallback?.Invoke();
    }

    /// <summary>The stars are won before the celebration, which the player may not wait for.</summary>
    private void OnDioramaCompleted(DioramaBase diorama)
    {
        // Hidden while the base is celebrated; InitializePvpFlags is called once the camera has
        // been sent to the next base.
        m_Flags.HideAllFlags();
        m_Stars.OnDioramaCompleted(CurrentDiorama.Position);
        m_ProgressionCallback?.Invoke();
    }

    /// <summary>
    /// The existing controller is set up again from the damaged data, without animation, rather
    /// than replaced.
    /// </summary>
    private void OnDioramaDamaged(DioramaBase diorama) => CurrentDiorama.InitializeDiorama(diorama, animate: false);

    /// <summary>While players attack each other, a repair is everyday work: the first brick ends the smoke.</summary>
    private void OnDioramaRepaired(DioramaBase diorama)
    {
        var segment = CurrentDiorama.GetSegmentController(diorama.DioramaSegmentIndex);
        if (m_Pvp.IsFeatureEnabled)
            segment.ShowDamage(false);
        else
            Run(segment.Repair());
    }

    private void NotifyResourcesSpent(int bricks) => OnResourcesSpent.Invoke(bricks);
}
