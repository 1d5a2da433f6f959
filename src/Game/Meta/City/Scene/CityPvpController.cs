namespace Tumbrix.Meta;

/// <summary>Shows in the city what other players did to it.</summary>
public sealed class CityPvpController : Component, IPvpController
{
    public void SetVisibility(bool visible) { }

    public void SetAttackedCameraMode() { }

    public void SetHomeScreenCameraMode() { }

    public void ContinueAfterPvpAnimation() { }
}
