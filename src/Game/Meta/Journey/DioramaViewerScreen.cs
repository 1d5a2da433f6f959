/*
 * Lets the player page through the bases in the world that the properties carry, and turn the one
 * in view. Opening starts at the player's own base; the arrows and closing go through
 * ChangeToDiorama, which moves the camera and refreshes sign and arrows. Dragging only sets a
 * target angle, which OnUpdate follows frame by frame. Closing returns to the player's base before
 * the home camera takes over, and the callback runs once the screen is closed.
 */
using Tumbrix.UI;

namespace Tumbrix.Meta;

public sealed class DioramaViewerScreenProperties(DioramaWorldController world, Action onClosedCallback)
    : ScreenPropertiesBase(BackgroundVisibility.Hide)
{
    public DioramaWorldController DioramaWorldController => world;

    /// <summary>
    /// Brings back what the opener has hidden: DioramaNavigation hides the whole main menu first
    /// and passes its ReturnToNavBarScreens here.
    /// </summary>
    public Action OnClosedCallback => onClosedCallback;
}

/// <summary>Pages through all bases, built and to come, where they stand on the sea. A finger turns the one in view.</summary>
public sealed class DioramaViewerScreen : UIScreen<DioramaViewerScreenProperties>
{
    private const float TurnBackSeconds = 0.5f,
        SmoothTime = 0.2f;

    /// <summary>
    /// Both the limit to either side and the turn that a drag over half the screen width gives.
    /// </summary>
    public float MaxRotationDegrees = 30;

    [Inject]
    private MetaManager m_Meta = null!;

    [Inject]
    private PlayerDiorama m_Player = null!;

    [Inject]
    private DioramaProgressionDescriptor m_Descriptor = null!;

    [Inject]
    private DioramaViewerTracking m_Tracking = null!;

    private PointerRelay m_Drags = null!;
    private Text m_Title = null!;
    private FillBar m_Progress = null!;
    private Button m_Previous = null!,
        m_Next = null!,
        m_Close = null!;
    private int m_SelectedDiorama;
    /// <summary>
    /// Angles in degrees. Current and target being equal means rest; the velocity is what the
    /// spring carries from frame to frame.
    /// </summary>
    private float m_CurrentRotation,
        m_TargetRotation,
        m_RotationVelocity;

    private DioramaWorldController Bases => Properties!.DioramaWorldController;

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .With<SimpleFadeTransition>(t => Transition = t)
            .Child("Drags", c => c.Fill().HitArea().With(out m_Drags))
            .Child("Sign", c =>
                c.Size(720, 190)
                    .Pin(Align.Top)
                    .At(0, -190)
                    .Panel("popup")
                    .Text(out m_Title, "paper-title", t => t.Shrink = 0.6f, size: new(650, 80), at: new(0, -24), pin: Align.Top)
                    .FillBar(out m_Progress, "brick", size: new(600, 44), at: new(0, 36), pin: Align.Bottom)
            )
            .Child("Corners", c => c.FillMiddle().Button(out m_Close, "close", icon: "icons/close", at: new(-36, -72), pin: Align.TopRight))
            .Label("heading", "Journey_DragToTurn", size: new(560, 70), at: new(0, 195), pin: Align.Bottom)
            .Button(out m_Previous, "journey-arrow", icon: "icons/back", at: new(-400, 160), pin: Align.Bottom)
            .Button(out m_Next, "journey-arrow", icon: "icons/onward", at: new(400, 160), pin: Align.Bottom);

    protected override void OnCreated()
    {
        // The index is read at the click, so these handlers, attached once, serve whichever base
        // is in view.
        m_Previous.OnClick(() => ChangeToDiorama(m_SelectedDiorama - 1));
        m_Next.OnClick(() => ChangeToDiorama(m_SelectedDiorama + 1));
        m_Close.OnClick(UI_Close);
        m_Drags.Dragged += OnDrag;
    }

    protected override void OnOpening()
    {
        m_Tracking.OnDioramaViewerOpened(m_Player.DioramaIndex, m_Player.IsComingSoon);
        Sound.Post("cameraAway", this);
        Bases.SetDioramaViewerCameraMode();
        m_Meta.ShieldDomesController?.FadeOut();
        // Set before the call, so that ChangeToDiorama sees no change of page and plays no page
        // sound on opening, and turns back this base, not the one last viewed.
        m_SelectedDiorama = m_Player.DioramaIndex;
        ChangeToDiorama(m_SelectedDiorama);
    }

    protected override void OnClosing()
    {
        // Also turns the viewed base straight again, so that none is left askew in the home view.
        ChangeToDiorama(m_Player.DioramaIndex);
        Bases.SetHomeScreenCameraMode();
        m_Meta.ShieldDomesController?.FadeIn();
    }

    protected override void OnClosed()
    {
        Content.ReleaseUnused();
        Properties!.OnClosedCallback();
    }

    protected internal override void OnBackKey() => UI_Close();

    protected override void OnUpdate()
    {
        // One that is at rest is left alone: it may be turning back by itself.
        if (m_CurrentRotation == m_TargetRotation)
            return;
        // The spring already smooths the movement, so each step is applied in 0 seconds.
        m_CurrentRotation = Spring.Follow(m_CurrentRotation, m_TargetRotation, ref m_RotationVelocity, SmoothTime, Time.Delta);
        Bases.SetSegmentsRotation(m_SelectedDiorama, Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(m_CurrentRotation)), 0);
    }

    /// <summary>
    /// Dragging right lowers the angle. On a screen 1080 wide, 270 to the right turns by -15
    /// degrees, and 540 from rest reaches the limit.
    /// </summary>
    private void OnDrag(Pointer pointer) =>
        m_TargetRotation = Math.Clamp(
            m_TargetRotation - MaxRotationDegrees * pointer.Delta.X / (Screen.Width / 2f),
            -MaxRotationDegrees,
            MaxRotationDegrees
        );

    private void ChangeToDiorama(int index)
    {
        // Must come before m_SelectedDiorama is overwritten below: it is the base being left that
        // turns back.
        Bases.SetSegmentsRotation(m_SelectedDiorama, Quaternion.Identity, TurnBackSeconds);
        // Equal angles make OnUpdate return early. Otherwise it would set a rotation each frame
        // and cut the half second of turning back short.
        m_CurrentRotation = m_TargetRotation = m_RotationVelocity = 0;
        float progress = Bases.GetDioramaProgressDataForDiorama(index).ProgressFactor;
        // The cast drops the fraction, so 0.999 reads as 99 percent and not yet as 100.
        m_Progress.Show(progress, NumberAbbreviation.Percent((int)(progress * 100)));
        m_Title.Value = m_Descriptor.GetDioramaTitle(index);
        m_Previous.Active = index > 0;
        // The last page is index DioramaCount, or the player's own if that is higher. With a count
        // of 20 and the player on 3, the arrow shows on 19 and is gone on 20.
        m_Next.Active = index < Math.Max(m_Descriptor.DioramaCount, m_Player.DioramaIndex);
        Bases.TransitionCameraToDiorama(index, isPaging: true);
        if (index != m_SelectedDiorama)
            Sound.Post("pageGlide", this);
        m_SelectedDiorama = index;
    }
}
