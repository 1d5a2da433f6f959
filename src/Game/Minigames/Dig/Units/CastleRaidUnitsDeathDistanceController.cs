namespace Tumbrix.Minigames;

/// <summary>Knows what is in the picture, and where a unit that stands still counts as left behind.</summary>
public sealed class CastleRaidUnitsDeathDistanceController(bool useCameraFrustum)
{
    private Frustum m_Frustum;
    private float m_PlaneHeight = float.MinValue;

    /// <summary>The zone lies below the height of the camera plus this distance.</summary>
    public void UpdateDeathPlane(Camera camera, float cameraDistance)
    {
        m_PlaneHeight = camera.Position.Y + cameraDistance;
        m_Frustum = camera.Planes;
    }

    public bool InsideFrustum(Vector3 position) => m_Frustum.Sees(position, 0);

    public bool IsInDeathZone(Vector3 position) => useCameraFrustum ? !InsideFrustum(position) : position.Y <= m_PlaneHeight;
}
