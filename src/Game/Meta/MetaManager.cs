namespace Tumbrix.Meta;

/// <summary>The player's base, whatever its form. Who talks to it need not know whether it stands there at the moment.</summary>
public sealed class MetaManager
{
    private IMetaController? m_CurrentController;

    public void SetController(IMetaController? controller) => m_CurrentController = controller;

    public void SetHomeScreenCameraMode() => m_CurrentController?.SetHomeScreenCameraMode();

    public void SetGodTierCameraMode() => m_CurrentController?.SetGodTierCameraMode();

    public void ShowMetaUi() => m_CurrentController?.ShowMetaUi();

    public void HideMetaUi() => m_CurrentController?.HideMetaUi();
}
