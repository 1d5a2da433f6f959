using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>The player's base, whatever its form. Who talks to it need not know whether it stands there at the moment.</summary>
public sealed class MetaManager : IInitialize
{
    private IMetaController? m_CurrentController;

    public MetaManager(MetaProgress metaProgress, PlayerDiorama diorama)
    {
        MetaProgress = metaProgress;
        // The next segment is there as soon as one was completed, in the next diorama if need be.
        diorama.OnSegmentInitialized += _ => OnMetaProgression?.Invoke();
        EconomyTracking.MetaManager = this;
    }

    /// <summary>It is known how far the base is.</summary>
    public event Action? OnLoaded;

    /// <summary>A segment was completed.</summary>
    public event Action? OnMetaProgression;

    public MetaProgress MetaProgress { get; }

    public void Initialize() => OnLoaded?.Invoke();

    public void SetController(IMetaController? controller) => m_CurrentController = controller;

    public void SetHomeScreenCameraMode() => m_CurrentController?.SetHomeScreenCameraMode();

    public void SetGodTierCameraMode() => m_CurrentController?.SetGodTierCameraMode();

    public void ShowMetaUi() => m_CurrentController?.ShowMetaUi();

    public void HideMetaUi() => m_CurrentController?.HideMetaUi();
}
