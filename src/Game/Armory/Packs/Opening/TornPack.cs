/*
 * Builds the picture of a closed pack and the clips that move it. Show dresses it for a kind,
 * plays the entrance and queues the looping wait; the opening clip is played from outside through
 * OpenTrigger. That clip joins WindUp, which squeezes the pack until the moment Tear, and Burst,
 * whose steps all count from Tear. The cards are then dealt from FrontCard, which has risen out of
 * the pack by the clip's end.
 */
using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>The pack itself: it drops in, can hardly wait, is wound up and bursts; then its cards look out of it.</summary>
public sealed class TornPack : Component
{
    /// <summary>
    /// These are the names of the clips built below, and callers play a clip by its name.
    /// </summary>
    public const string StartTrigger = "StartFullscreenAnimation",
        OpenTrigger = "OpenBoosterPack_StackableCardSystem";

    /// <summary>
    /// Tear is both the length of the wind-up and the start of the burst, in seconds. The last
    /// burst steps end at 0.5 + 0.35 + 0.25 = 1.1, the length given to the opening clip, so a later
    /// Tear needs a longer clip.
    /// </summary>
    private const float Large = 1.45f,
        Small = 0.8f,
        Tear = 0.5f;

    /// <summary>
    /// The strip's place serves the layout and also the start of its flight, so that it doesn't
    /// jump when it tears off.
    /// </summary>
    private static readonly Vector2 s_Middle = new(0, 0),
        s_Aloft = new(0, 450),
        s_Strip = new(0, 294);

    private Image m_Body = null!,
        m_Strip = null!;
    private CardController m_FrontCard = null!;
    private Particles m_Confetti = null!,
        m_Stars = null!;

    /// <summary>Where the cards are dealt from.</summary>
    public Thing FrontCard => m_FrontCard;

    /// <summary>
    /// The clips find their parts by path, such as Pack/Shake/Fan, so a renamed or moved child must
    /// be changed there too. Pack carries the place and the overall size, while Shake takes the
    /// trembling and the squeeze, which lets both move at once without overwriting each other.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Fill()
            .Child("Pack", pack =>
                pack.Child("Glow", g => g.Scale(0).Image("pictures/rays", i => i.Color = Palette.Of("sun"), size: new(1300, 1300)))
                    .Child("Shake", shake =>
                        shake
                            .Child("Fan", fan => CardBack(CardBack(fan, "card-2", -1), "card-3", 1).Use(out m_FrontCard))
                            .Image(out m_Body, size: new(480, 580))
                            .Image(out m_Strip, size: new(480, 180), at: s_Strip)
                    )
                    .Child("Left", w => w.At(-310, -190).Scale(0).Image("pictures/packs/watcher-left", size: new(240, 300)))
                    .Child("Right", w => w.At(310, -190).Scale(0).Image("pictures/packs/watcher-right", size: new(240, 300)))
            )
            .Child("Mouth", m => m.At(0, 330).Particles(out m_Confetti, "fx/canvas-confetti").Particles(out m_Stars, "fx/pack-burst"))
            .Child("Flash", f => f.Fill().Panel("card-flash", p => p.Radius = 0).Inactive())
            .Clip(StartTrigger, 0.5f, k =>
                k.AnchorTo("Pack", s_Middle, Ease.OutBack, from: new(0, 900), seconds: 0.4f)
                    .ScaleTo("Pack", Large, Ease.OutBack, from: 0.4f)
                    .ScaleTo("Pack/Shake/Fan", 0.6f, from: 0.6f)
                    .At(0, () => Sound.Post("packIn", this))
            )
            .Clip("Wait", 1.5f, k =>
                k.PunchRotation("Pack/Shake", new(0, 0, 5), 5, 1, at: 0.3f, seconds: 0.7f)
                    .PunchScale("Pack/Shake", new(0.06f), 1, at: 0.3f, seconds: 0.5f)
                    .Loop()
            )
            .Clip(OpenTrigger, 1.1f, k => Burst(WindUp(k)));

    /// <summary>
    /// A pack without cards passes null for front; the front card is then hidden and not
    /// initialised, and only the two card backs are left in the fan.
    /// </summary>
    public void Show(BoosterPackConfig kind, CardData? front)
    {
        m_Body.Sprite = kind.TornImage;
        m_Strip.Sprite = kind.StripImage;
        m_FrontCard.Active = front is not null;
        m_FrontCard.Visual.ShowsName = m_FrontCard.Visual.HasFoot = false;
        if (front is not null)
            m_FrontCard.InitDeck(front, showLevel: false, forceTier: 0, forceIsUnlocked: false, null);
        Anim.Play(StartTrigger);
        // Queued behind the entrance, this clip loops until the opening clip is played.
        Anim.Next("Wait");
    }

    /// <summary>
    /// The side, -1 or 1, mirrors place, tilt and star: -1 puts the back at x = -112, turned by 17
    /// degrees. The result is the parent's builder, so calls can be nested to add siblings.
    /// </summary>
    private static Builder CardBack(Builder b, string style, int side) =>
        b.Child("Back", c =>
            c.Size(220, 280)
                .At(side * 112, -42)
                .Turn(new Vector3(0, 0, side * -17))
                .Panel(style)
                .Image("icons/star", size: new(110, 110), at: new(side * 24, 50))
        );

    /// <summary>
    /// A tap may come while the pack is still dropping in, so the two steps of zero seconds first
    /// set it to its full size in the middle. Then Shake gets flatter and wider, down to 0.8 and
    /// out to 1.14, until Tear.
    /// </summary>
    private ClipBuilder WindUp(ClipBuilder k) =>
        k.At(0, () => Sound.Post("packWind", this))
            .ScaleTo("Pack", Large, from: Large, seconds: 0)
            .AnchorTo("Pack", s_Middle, from: s_Middle, seconds: 0)
            .ScaleTo("Pack/Shake", 0.8f, Ease.InQuad, from: 1, seconds: Tear, axis: Axis.Y)
            .ScaleTo("Pack/Shake", 1.14f, Ease.InQuad, from: 1, seconds: Tear, axis: Axis.X)
            .PunchRotation("Pack", new(0, 0, 6), 12, 1, seconds: Tear)
            .ScaleTo("Pack/Glow", 0.9f, Ease.InQuad, from: 0, seconds: Tear);

    /// <summary>
    /// Shake starts here at 1.3 and settles at 1, which also undoes the squeeze. The fan starts at
    /// 0.6, the size that the entrance left it in, and the pack begins to rise 0.15 seconds after
    /// the tear.
    /// </summary>
    private ClipBuilder Burst(ClipBuilder k) =>
        k.At(Tear, Pop)
            .Active("Flash", true, Tear)
            .FadeTo("Flash", 0, Ease.OutQuad, from: 0.85f, at: Tear, seconds: 0.3f)
            .ScaleTo("Pack/Shake", 1, Ease.OutBack, from: 1.3f, at: Tear, seconds: 0.3f)
            .AnchorTo("Pack/Shake/Strip", new(430, 400), Ease.OutCubic, from: s_Strip, at: Tear, seconds: 0.55f)
            .LocalTurnTo("Pack/Shake/Strip", -52, Axis.Z, Ease.OutCubic, from: 0, at: Tear, seconds: 0.55f)
            .ScaleTo("Pack/Shake/Strip", 0.62f, Ease.OutCubic, from: 1, at: Tear, seconds: 0.55f)
            .AnchorTo("Pack/Shake/Fan", new(0, 370), Ease.OutBack, from: Vector2.Zero, at: Tear, seconds: 0.4f)
            .ScaleTo("Pack/Shake/Fan", 1, Ease.OutBack, from: 0.6f, at: Tear + 0.08f, seconds: 0.35f)
            .AnchorTo("Pack", s_Aloft, Ease.InOutCubic, from: s_Middle, at: Tear + 0.15f, seconds: 0.45f)
            .ScaleTo("Pack", Small, Ease.InOutCubic, from: Large, at: Tear + 0.15f, seconds: 0.45f)
            .ScaleTo("Pack/Left", 1, Ease.OutBack, from: 0, at: Tear + 0.3f, seconds: 0.25f)
            .ScaleTo("Pack/Right", 1, Ease.OutBack, from: 0, at: Tear + 0.35f, seconds: 0.25f);

    /// <summary>
    /// Called by the clip at Tear, so that sound, haptics and particles fall together with the
    /// flash.
    /// </summary>
    private void Pop()
    {
        Sound.Post("packBurst", this);
        Haptics.Play(Haptic.Heavy);
        m_Confetti.Play();
        m_Stars.Play();
    }
}
