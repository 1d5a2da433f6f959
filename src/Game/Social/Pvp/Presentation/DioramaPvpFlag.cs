/*
 * Shows one attacker's flag, which DioramaPvpAnimationController reuses for attack after attack.
 * The component itself stays at Place, while falls, punches and flights move only the pole beneath
 * it. Show sets up the whole standing flag, AnimateNewAttack calls it and then drops the pole from
 * above, and AnimateRevenge pulls the flag out and ends with Hide. AttackId and AttackDate tell
 * the controller whose flag this is and which is the oldest.
 */
using BackendHttp;
using Tumbrix.Progression;

namespace Tumbrix.Social;

/// <summary>An attacker's picture on a pole, stuck into the player's base.</summary>
public sealed class DioramaPvpFlag : Component
{
    /// <summary>
    /// In the pole's own measure, which Show scales by Size: the picture's middle stands 1.75 *
    /// 1.65, about 2.89, above the ground. Face counts on that scale.
    /// </summary>
    private const float Size = 1.65f,
        PictureSide = 0.9f,
        PictureHeight = 1.75f,
        Fall = 0.28f;

    private static readonly ShaderValue s_TeamColor = new("_TeamColor");

    /// <summary>Its place in its set.</summary>
    public int Slot;

    /// <summary>Asked again and again, because a building grows and shrinks under its flag.</summary>
    public Func<Vector3> Place = null!;

    [Inject]
    private IAvatars m_Avatars = null!;

    [Inject]
    private ReceivedAttacksAnimationSequenceConfig m_Config = null!;

    private Node m_Pole = null!;
    private Model m_Model = null!;
    private SpriteRenderer m_Picture = null!;
    private Particles m_Dust = null!;

    public bool IsShown => Active;

    /// <summary>Empty while it is free.</summary>
    public string AttackId { get; private set; } = "";

    /// <summary>
    /// When no flag is free, the controller takes the one with the earliest date. A flag put up for
    /// a revenge has the lowest date there is, so it goes first.
    /// </summary>
    public DateTime AttackDate { get; private set; }

    /// <summary>The middle of its picture.</summary>
    public Vector3 Face => Position + new Vector3(0, PictureHeight * Size, 0);

    /// <summary>Where words about it stand.</summary>
    public Vector3 Top => Place() + new Vector3(0, 2.6f * Size, 0.7f);

    /// <summary>
    /// The dust hangs on the flag and not on the pole, so it stays at the foot when the pole flies
    /// off.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Child(out m_Pole, c => c.Model(out m_Model, "flag", m => m.LocalEuler = new(0, 180, 0))
                    .SpriteRenderer(out m_Picture, "icons/flag", r =>
                    {
                        r.LocalPosition = new(0, PictureHeight, -0.15f);
                        r.IsSolid = true;
                    }))
            .Particles(out m_Dust, "fx/flag-dust");

    /// <summary>
    /// Follows the building after the frame's updates. The tweens move the pole alone, so they
    /// don't fight with this.
    /// </summary>
    protected override void OnLateUpdate() => Position = Place();

    public void Show(string attackId, DateTime attackDate, AvatarData avatar, bool showShadow)
    {
        Active = true;
        AttackId = attackId;
        AttackDate = attackDate;
        // Set at once, so that Face is right before the next late update.
        Position = Place();
        m_Model.Shadow = showShadow ? 0.5f : 0;
        // The shadow also tells the kind of flag: those on the ground have one and are tin, those
        // on buildings are red.
        m_Model.Set(s_TeamColor, Palette.Of(showShadow ? "tinDark" : "red"));
        m_Picture.Sprite = m_Avatars.GetAvatarSprite(avatar);
        // Fits the longer side to 0.9: a picture of 180 by 120 pixels at 100 per unit gets 0.9 *
        // 100 / 180 = 0.5. Without a sprite the scale stays as it was.
        if (m_Picture.Sprite is { } sprite)
            m_Picture.Scale = new(PictureSide * sprite.PixelsPerUnit / MathF.Max(sprite.Size.X, sprite.Size.Y));
        // A flight may have left the pole far off and shrunk to nothing, so its tweens stop before
        // place and scale are reset.
        m_Pole.StopTweens();
        m_Pole.LocalPosition = default;
        m_Pole.Scale = new(Size);
        // It leans back, so that the camera high above sees the face.
        m_Pole.LocalEuler = new(18, 0, Slot % 2 == 0 ? 5 : -5);
    }

    public void Hide()
    {
        AttackId = "";
        AttackDate = default;
        Active = false;
    }

    /// <summary>It comes down from the sky. One that a shield has stopped is thrown off again.</summary>
    public IEnumerator<Wait> AnimateNewAttack(TbxPvpReceivedAttack attack, bool showShadow, Action onAnimationComplete)
    {
        var data = ReceivedAttackData.Of(attack, attack.Result);
        Show(data.AttackId, data.AttackDate, data.Rival.AvatarData, showShadow);
        Sound.Post("flagFall", this);
        // Must follow Show, which puts the pole on the ground.
        m_Pole.LocalPosition = new(0, 16, 0);
        yield return m_Pole.LocalMoveTo(Vector3.Zero, Fall).Ease(Ease.InQuad);
        m_Dust.Play();
        m_Pole.PunchScale(new(0.3f, -0.4f, 0.3f), 0.4f, 3);
        yield return Wait.Seconds(m_Config.DelayBetweenFlagAnimationAndTooltip);
        // Called before a shielded flag flies off, so the caller still finds it standing.
        onAnimationComplete();
        if (attack.Result == TbxPvpAttackResult.DEFENDED_WITH_SHIELD)
            yield return Wait.For(FlyOff(after: 0.35f));
    }

    public IEnumerator<Wait> AnimateRevenge()
    {
        yield return m_Pole.PunchRotation(new(0, 0, 16), 0.4f, 5);
        Sound.Post("flagPulled", this);
        m_Dust.Play();
        yield return Wait.For(FlyOff(after: 0));
        yield return Wait.Seconds(m_Config.DelayBetweenFlagAnimationAndTooltip);
        Hide();
    }

    /// <summary>
    /// Even slots fly to the right and odd ones to the left, with one and a half turns. Move,
    /// shrinking and spin share one length and delay, so waiting for the spin waits for all three.
    /// </summary>
    private IEnumerator<Wait> FlyOff(float after)
    {
        const float Seconds = 0.55f;
        float side = Slot % 2 == 0 ? 1 : -1;
        m_Pole.LocalMoveTo(new Vector3(7 * side, 9, 0), Seconds).Ease(Ease.OutQuad).After(after);
        m_Pole.ScaleTo(0, Seconds).Ease(Ease.InCubic).After(after);
        yield return Tween.Value(0f, -540 * side, Seconds, turn => m_Pole.LocalEuler = new(18, 0, turn), owner: this).After(after);
    }
}
