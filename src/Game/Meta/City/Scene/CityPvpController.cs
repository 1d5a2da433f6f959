using Tumbrix.Social;

namespace Tumbrix.Meta;

/// <summary>The flags of the city's attackers: in its gardens for those who got through, on its quay for those who did not.</summary>
public sealed class CityPvpController : Component, IPvpController
{
    private static readonly Vector3[] s_Gardens =
        [new(-4.6f, 0, -4.6f), new(1.7f, 0, 2.4f), new(-1.7f, 0, 2.4f), new(-5.3f, 0, 3.4f), new(5.3f, 0, 3.4f)],
        s_Quay = [new(-6.2f, 0, -8.6f), new(7.5f, 0, -3.2f), new(-7.5f, 0, -3.2f), new(7.5f, 0, 1.5f), new(-7.5f, 0, 1.5f)];

    /// <summary>Where the flags come.</summary>
    public CityBuildingsController City = null!;

    private DioramaPvpAnimationController m_Flags = null!;

    public DioramaPvpAnimationController Flags => m_Flags;

    protected override void Build(Builder b) => b.Use(out m_Flags);

    protected override void OnCreate() => m_Flags.Plant(s_Gardens.Select(PlaceOf), s_Quay.Select(PlaceOf));

    public void SetVisibility(bool visible)
    {
        if (visible)
            m_Flags.InitializePvpFlags();
        else
            m_Flags.HideAllFlags();
    }

    /// <summary>The camera may be at a building site, whose sign would lie under the attackers' names.</summary>
    public void SetAttackedCameraMode()
    {
        City.CityUi.IsCovered = true;
        City.CityCamera.StepBack();
    }

    public void SetHomeScreenCameraMode()
    {
        City.CityUi.IsCovered = false;
        City.CityCamera.GoBack();
    }

    public void ContinueAfterPvpAnimation() { }

    private Func<Vector3> PlaceOf(Vector3 place) => () => ToWorld(place);
}
