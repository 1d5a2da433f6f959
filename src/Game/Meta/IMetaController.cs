namespace Tumbrix.Meta;

/// <summary>The base in the form in which it stands there now: a diorama or a city.</summary>
public interface IMetaController
{
    IPvpController PvpController { get; }

    IConstructionController ConstructionController { get; }

    /// <summary>Where the domes of the shields stand.</summary>
    Vector3 DomesPosition { get; }

    /// <summary>How much larger they are than over a diorama.</summary>
    Vector3 DomesScale => Vector3.One;

    bool HasBricksCapacity { get; }

    void SetHomeScreenCameraMode();

    /// <summary>Frames it behind the page of the top league.</summary>
    void SetGodTierCameraMode();

    void Destroy();

    /// <summary>It hears of each segment and each diorama that is completed, before the next one begins.</summary>
    void SetProgressNotificationCallback(Action callback);

    /// <summary>The base's own signs in the world.</summary>
    void ShowMetaUi();

    void HideMetaUi();

    int GetBricksCapacityByChampionsLeague(int championsLeagueTier);
}
