namespace Tumbrix.Meta;

/// <summary>Shows on the base what other players did to it.</summary>
public interface IPvpController
{
    void SetAttackedCameraMode();

    void SetHomeScreenCameraMode();

    /// <summary>The base goes on as before.</summary>
    void ContinueAfterPvpAnimation();
}
