using Tumbrix.Social;

namespace Tumbrix.Meta;

/// <summary>Shows on the base what other players did to it.</summary>
public interface IPvpController
{
    /// <summary>The attackers' flags.</summary>
    DioramaPvpAnimationController Flags { get; }

    void SetAttackedCameraMode();

    void SetHomeScreenCameraMode();

    /// <summary>The base goes on as before.</summary>
    void ContinueAfterPvpAnimation();
}
