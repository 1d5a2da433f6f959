/*
 * Draws the charge of an UltimateProgressController as a ring, a growing picture and a percentage,
 * and turns a tap or a drag into the start of aiming. Init has to supply the charge and the
 * callback; until then updates do nothing and taps are refused. Each update lets a shown value
 * chase the real charge, while readiness is read from the real charge itself. Input passes through
 * CanTriggerUltimate, which also needs SetEnabled(true).
 */
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>The ultimate's round button, whose ring is its charge. Once that is full, a tap or a drag out of it begins the aiming.</summary>
public sealed class ChampionUltimateBar : Component, IClick, IDrag
{
    private const float Diameter = 190,
        PlateWidth = 132,
        PlateHeight = 52,
        FillMinScale = 0.7f,
        ProgressAnimationDuration = 0.2f;

    private Node m_Face = null!,
        m_Ready = null!;
    private Image m_Ring = null!,
        m_Picture = null!;
    private Text m_ProgressText = null!;
    private Particles m_Glow = null!;
    private UltimateProgressController? m_Charge;
    private Action m_OnUltimateTriggered = null!;
    private Thing m_ForwardInputObject = null!;
    /// <summary>
    /// The value on show, which trails the real charge, and the speed that the spring keeps between
    /// frames.
    /// </summary>
    private float m_Progress,
        m_ProgressUpdateVel;
    private int m_ShownPercent;
    private bool m_IsEnabled;

    /// <summary>
    /// The pattern also fails while there is no charge controller, so this may be asked before
    /// Init.
    /// </summary>
    public bool CanTriggerUltimate => m_IsEnabled && m_Charge is { UltimateProgress: >= 1, IsBeingAimed: false };

    /// <summary>Its corner of the screen, under the thumb and behind the cannon's rail.</summary>
    public static Builder Place(Builder b) => b.Size(Diameter, Diameter).Pin(Align.BottomRight).At(-16, 32);

    /// <summary>
    /// The discs shrink as they stack up: the ring is 176 across and the ink disc over it 138,
    /// which leaves a band 19 wide to show the charge.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Size(Diameter, Diameter)
            .Child(out m_Ready, c =>
                c.Size(0, 0)
                    .Image("pictures/rays", rays => (rays.Color, rays.CatchesHits) = (Palette.Of("sun"), false), size: new(2 * Diameter))
                    .Inactive()
            )
            .Child(out m_Face, c =>
                c.Size(Diameter, Diameter)
                    .Image(null, Disc("ink"), size: new(Diameter))
                    .Image(null, Disc("inkSoft"), size: new(Diameter - 14))
                    .Image(
                        out m_Ring,
                        "pictures/disc",
                        ring => (ring.Color, ring.FillWay) = (Palette.Of("sun"), FillWay.Radial),
                        size: new(Diameter - 14)
                    )
                    .Image(null, Disc("ink"), size: new(Diameter - 52))
                    .Image(null, Disc("blueLight"), size: new(Diameter - 62))
                    .Image(out m_Picture, size: new(Diameter - 56))
            )
            .HitArea(area => area.Rect.Fill())
            .Child("Plate", c =>
                c.Size(PlateWidth, PlateHeight)
                    .Pin(Align.Bottom)
                    .At(0, -PlateHeight / 3)
                    .Image(null, Disc("ink", PlateHeight), size: new(PlateWidth, PlateHeight))
                    .Text(out m_ProgressText, "number", size: new(PlateWidth - 20, PlateHeight - 6))
            )
            .Particles(out m_Glow, "fx/ultimate-charge")
            .Clip("Ready", 0.9f, k => k.LocalTurnTo("Ready", -30, Axis.Z, from: 0).PunchScale("Face", new(0.1f), 1).On(Clock.Real).Loop());

    public void Init(UltimateProgressController charge, Action onUltimateTriggered, Thing forwardDragInputObject)
    {
        m_Charge = charge;
        m_OnUltimateTriggered = onUltimateTriggered;
        m_ForwardInputObject = forwardDragInputObject;
        m_Picture.Sprite = charge.UltimateParameters?.Picture;
        // The shown value starts at the charge with no speed, so a new level does not sweep over
        // from the old one. No percentage equals -1, so the text is written even at 0.
        m_Progress = charge.UltimateProgress;
        m_ProgressUpdateVel = 0;
        m_ShownPercent = -1;
        UpdateProgressBar(m_Progress);
    }

    public void SetEnabled(bool isEnabled) => m_IsEnabled = isEnabled;

    /// <summary>A spark has landed.</summary>
    public void ShowCollected()
    {
        m_Glow.Emit(2);
        Sound.Post("ultimateCharge", this);
    }

    void IClick.OnClick(Pointer pointer)
    {
        if (CanTriggerUltimate)
            m_OnUltimateTriggered();
        else
            Ui.Refuse(this);
    }

    /// <summary>The finger that pulls it out of its button goes on to aim it.</summary>
    void IDrag.OnDrag(Pointer pointer)
    {
        // While the finger is still inside the button nothing happens, so a slightly shaky tap
        // does not count as a drag.
        if (!CanTriggerUltimate || Rect.Contains(pointer.Position))
            return;
        // Aiming begins before the pointer is handed on, so that the receiver is not given a drag
        // for an aiming that has not started.
        m_OnUltimateTriggered();
        pointer.GiveTo(m_ForwardInputObject);
    }

    protected override void OnUpdate()
    {
        if (m_Charge is null)
            return;
        m_Progress = Spring.Follow(m_Progress, m_Charge.UltimateProgress, ref m_ProgressUpdateVel, ProgressAnimationDuration, Time.Delta);
        UpdateProgressBar(m_Progress);
        // This asks the real charge and not the trailing one, so the button lights up as soon as
        // it can be used, even if the ring is still closing.
        ShowReady(m_Charge.UltimateProgress >= 1);
    }

    private void UpdateProgressBar(float progress)
    {
        m_Ring.Fill = progress;
        // The picture grows with the charge: at half charge its scale is 0.7 + 0.3 * 0.5 = 0.85.
        m_Picture.Scale = new(Num.Lerp(FillMinScale, 1, progress));
        int percent = Num.Round(progress * 100);
        // The text is set again only when the whole percentage changes: 0.496 and 0.504 both round
        // to 50.
        if (percent == m_ShownPercent)
            return;
        m_ShownPercent = percent;
        m_ProgressText.Value = NumberAbbreviation.Percent(percent);
    }

    private void ShowReady(bool isReady)
    {
        // Runs every frame but goes on only when the state flips, so the burst, the sound and the
        // haptic come once per full charge.
        if (isReady == m_Ready.Active)
            return;
        m_Ready.Active = isReady;
        m_Ring.Color = Palette.Of(isReady ? "leaf" : "sun");
        Anim.Set("Ready", isReady);
        // The pulse may be cut at its height, and the next one would grow from there.
        m_Face.Scale = Vector3.One;
        if (!isReady)
            return;
        m_Glow.Emit(24);
        Sound.Post("ultimateReady", this);
        Haptics.Play(Haptic.Success);
    }

    /// <summary>
    /// Half the diameter as radius gives a disc on a square image. On the plate, 132 wide and 52
    /// high, a radius of 26 rounds the short ends into a pill.
    /// </summary>
    private static Action<Image> Disc(string colour, float diameter = Diameter) =>
        disc =>
        {
            disc.Color = Palette.Of(colour);
            disc.Radius = diameter / 2;
        };
}
