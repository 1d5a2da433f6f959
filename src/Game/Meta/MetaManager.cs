using Tumbrix.Progression;
using Tumbrix.Social;

namespace Tumbrix.Meta;

/// <summary>The player's base, whatever its form. Who talks to it need not know whether it stands there at the moment.</summary>
public sealed class MetaManager
{
    private readonly ICity m_City;
    private readonly Lifetime m_Lifetime;
    private Instantiator? m_Instantiator;
    private IMetaController? m_CurrentController;
    private Lifetime? m_Relay;

    public MetaManager(MetaProgress metaProgress, ICity city, Lifetime lifetime)
    {
        MetaProgress = metaProgress;
        m_City = city;
        m_Lifetime = lifetime;
        EconomyTracking.MetaManager = this;
    }

    /// <summary>The base stands there: whenever its scene opens, and after a move to the city.</summary>
    public Signal OnLoaded { get; } = new();

    /// <summary>A segment or a diorama was completed. The progress still counts it as the one under construction.</summary>
    public Signal OnMetaProgression { get; } = new();

    public Signal<int> OnResourcesSpent { get; } = new();

    public MetaProgress MetaProgress { get; }

    public IPvpController? PvpController => m_CurrentController?.PvpController;

    /// <summary>Over either form of the base, while it stands there.</summary>
    public ShieldDomesController? ShieldDomesController { get; private set; }

    public IConstructionController? ConstructionController => m_CurrentController?.ConstructionController;

    public Vector3 DomesPosition => m_CurrentController?.DomesPosition ?? default;

    public bool HasBricksCapacity => m_CurrentController?.HasBricksCapacity ?? false;

    public bool CanTriggerChampionLeagueShowProgress => ConstructionController?.CanTriggerChampionLeagueShowProgress() ?? false;

    /// <summary>-1 where the base has no such building.</summary>
    public int GetBuildingLevel(EBuildingId buildingId) => m_City.GetBuildingLevel(buildingId);

    /// <summary>Builds the base in the scene of that instantiator.</summary>
    public void InitMeta(Instantiator instantiator)
    {
        m_Instantiator = instantiator;
        MetaProgress.Refresh();
        SetController(MetaProgress.IsInCityMeta ? m_City.Create(instantiator) : instantiator.Create<DioramaWorldController>());
        if (!ShieldDomesController.IsAlive())
            ShieldDomesController = instantiator.Create<ShieldDomesController>();
        ShieldDomesController.Scale = m_CurrentController!.DomesScale;
        OnLoaded.Invoke();
    }

    /// <summary>The scene goes, and the base with it.</summary>
    public void CloseMeta()
    {
        SetController(null);
        ShieldDomesController = null;
    }

    public void SetHomeScreenCameraMode() => m_CurrentController?.SetHomeScreenCameraMode();

    public void SetGodTierCameraMode() => m_CurrentController?.SetGodTierCameraMode();

    public void ShowMetaUi() => m_CurrentController?.ShowMetaUi();

    public void HideMetaUi() => m_CurrentController?.HideMetaUi();

    public int GetBricksCapacityByChampionsLeague(int championsLeagueTier) =>
        m_CurrentController?.GetBricksCapacityByChampionsLeague(championsLeagueTier) ?? 0;

    /// <summary>What the player brings home is built in. A completed diorama may be the last before the city.</summary>
    public IEnumerator<Wait> TriggerMainMenuSequenceCoroutine()
    {
        if (m_CurrentController is not { } before)
            yield break;
        yield return Wait.For(before.ConstructionController.TriggerMainMenuSequenceCoroutine());
        if (!MetaProgress.CanTransitionFromDioramaToCity || before is not DioramaWorldController { IsDioramaCompleted: true })
        {
            yield return Wait.For(before.ConstructionController.TriggerAfterMainMenuSequenceCoroutine());
            yield break;
        }
        yield return Wait.For(m_City.TriggerLeaveDioramaRoutine());
        before.Destroy();
        InitMeta(m_Instantiator!);
        yield return Wait.For(m_City.TriggerEnterCityRoutine(m_CurrentController!));
    }

    internal void NotifyProgression() => OnMetaProgression.Invoke();

    private void SetController(IMetaController? controller)
    {
        m_Relay?.Dispose();
        m_CurrentController = controller;
        controller?.SetProgressNotificationCallback(NotifyProgression);
        if (ConstructionController is not { } next)
            return;
        m_Relay = new(m_Lifetime);
        next.OnResourcesSpent.Listen(m_Relay, OnResourcesSpent.Invoke);
    }
}
