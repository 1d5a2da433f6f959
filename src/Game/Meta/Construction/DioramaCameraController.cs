namespace Tumbrix.Meta;

/// <summary>The camera of the bases: its holder travels from one to the next, and the camera in it moves between a few ways to look at one.</summary>
public sealed class DioramaCameraController : Component
{
    private const float FramingDuration = 0.5f;

    public float TransitionDuration = 2,
        PagingDuration = 0.6f;
    public Ease TransitionEase = Ease.InOutQuad;
    public Vector3 ZoomedOutCamPosition = new(0, 25.4f, -33),
        NormalCamPosition = new(0, 24, -28.7f);
    public Vector3 DioramaViewerCameraPosition = new(0, 25.5f, -28.5f),
        AttackedCamPosition = new(0, 25, -28.6f),
        GodTierCamPosition = new(0, 36, -42);

    /// <summary>Leaves room for the words above it.</summary>
    public Vector3 CelebrationCamPosition = new(0, 29.5f, -35);

    /// <summary>Leaves room for the track of a race.</summary>
    public Vector3 PiggyRaceWidgetNormalCamera = new(0, 26.6f, -30.4f);
    public float Pitch = 41,
        FieldOfView = 40;

    private VirtualCamera m_Camera = null!;
    private Vector3? m_Place;

    public VirtualCamera Camera => m_Camera;

    protected override void Build(Builder b) => b.VirtualCamera(out m_Camera, c =>
        {
            c.LocalPosition = ZoomedOutCamPosition;
            c.LocalEuler = new(Pitch, 0, 0);
            c.FieldOfView = FieldOfView;
            c.Enabled = false;
        });

    protected override void OnUpdate() => m_Camera.FieldOfView = BaseLens.FieldOfView(FieldOfView);

    public bool IsZoomedOut => m_Place is not { } place || place == ZoomedOutCamPosition;

    public void CamZoomOut() => Frame(ZoomedOutCamPosition);

    public void CamReset(bool isInRace) => Frame(isInRace ? PiggyRaceWidgetNormalCamera : NormalCamPosition);

    public void SetDioramaViewerZoom() => Frame(DioramaViewerCameraPosition);

    public void SetAttackedZoom() => Frame(AttackedCamPosition);

    public void SetGodTierZoom() => Frame(GodTierCamPosition);

    public void SetCelebrationZoom() => Frame(CelebrationCamPosition);

    public void SetCameraPosition(Vector3 position) => Position = position;

    public Tween TransitionToPosition(Vector3 target) => MoveTo(target, TransitionDuration).Ease(TransitionEase);

    /// <summary>Quick at first, and in place of a move that is under way: the player may page on at once.</summary>
    public Tween PageToPosition(Vector3 target)
    {
        StopTweens();
        return MoveTo(target, PagingDuration).Ease(Ease.OutCubic);
    }

    private void Frame(Vector3 place)
    {
        m_Place = place;
        m_Camera.StopTweens();
        m_Camera.LocalMoveTo(place, FramingDuration).Ease(Ease.OutSine);
    }
}
