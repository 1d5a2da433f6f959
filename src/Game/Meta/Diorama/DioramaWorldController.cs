/*
 * Shows the player's base as a model under a virtual camera. Build creates both, then OnCreate
 * calls Refresh to copy the progress of the segments into the model's buildings. Two methods
 * switch the camera between its home place and a higher one.
 */
namespace Tumbrix.Meta;

/// <summary>The player's diorama in the world, as far as it is built.</summary>
public sealed class DioramaWorldController : Component, IMetaController
{
    private static readonly Vector3 s_HomePlace = new(0, 22.5f, -27.9f), s_HomeAngles = new(39, 0, 0);

    [Inject] private PlayerDiorama m_PlayerDiorama = null!;

    private BaseModel m_Model = null!;
    private VirtualCamera m_Camera = null!;

    protected override void Build(Builder b) => b.Air().Camera()
        .VirtualCamera(out m_Camera, v => (v.Position, v.Euler, v.FieldOfView) = (s_HomePlace, s_HomeAngles, 40))
        .Use(out m_Model);

    protected override void OnCreate() => Refresh();

    public void SetHomeScreenCameraMode() => m_Camera.Position = s_HomePlace;

    /// <summary>
    /// The offset leads to (0, 36.5, -21.9), higher and further forward; the angles stay the same.
    /// </summary>
    public void SetGodTierCameraMode() => m_Camera.Position = s_HomePlace + new Vector3(0, 14, 6);

    public void ShowMetaUi() { }

    public void HideMetaUi() { }

    private void Refresh()
    {
        // Building i stands for segment i. Buildings beyond the diorama's segments get 0, so no
        // progress is asked for segments that don't exist.
        for (int i = 0; i < BaseModel.Buildings; i++)
            m_Model.SetFill(i, i < m_PlayerDiorama.SegmentsCount ? m_PlayerDiorama.GetDioramaProgressFactorForSegment(m_PlayerDiorama.DioramaIndex, i) : 0);
    }
}
