namespace Tumbrix.Meta;

/// <summary>The base in the form in which it stands there now.</summary>
public interface IMetaController
{
    /// <summary>Frames the base for the home page.</summary>
    void SetHomeScreenCameraMode();

    /// <summary>Frames it behind the page of the top league.</summary>
    void SetGodTierCameraMode();

    /// <summary>The base's own signs in the world.</summary>
    void ShowMetaUi();

    void HideMetaUi();
}
