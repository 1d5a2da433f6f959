/*
 * Plays the celebration of one card's new tier. AnimateTierUp draws the same card twice, in its
 * old and its new look, plays the Show clip, waits for the continue button and plays the Hide
 * clip. The clip itself calls Burst and snaps the new stud on at set times, so the cards must be
 * set up before it starts. The caller creates one instance per card and destroys it afterwards.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>The card as it was trembles, steps aside, and the card as it is now bursts out of it.</summary>
public sealed class CardTierUpSequenceController : Component
{
    /// <summary>
    /// The second at which the old card gives way to the new one; the clip's later steps are
    /// counted from it. The old card shakes from 0.4 to 0.9, the new one appears at 0.9, the words
    /// at 1.2 and the stud at 1.4, and the clip ends at 1.5.
    /// </summary>
    private const float Change = 0.9f;

    private CardController m_CardController = null!,
        m_NextTierCardController = null!;
    private Text m_Reached = null!;
    private Button m_Continue = null!;
    private Particles m_Confetti = null!,
        m_Stars = null!;

    /// <summary>
    /// Set by the button and not reset here, so an instance serves a single run: in a second one
    /// the wait would end at once.
    /// </summary>
    public bool ShouldClose { get; private set; }

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .Child("Old", c => c.Use(out m_CardController))
            .Child("Burst", c => c.At(170, 120).Particles(out m_Confetti, "fx/canvas-confetti").Particles(out m_Stars, "fx/pack-burst"))
            .Child("New", c => c.At(200, 80).Use(out m_NextTierCardController))
            .Child("Words", c =>
                c.Label("hero", "TieredCard_Title", size: new(1000, 170), at: new(0, 620))
                    .Child("Arrow", a => a.At(-125, 80).Turn(new Vector3(0, 0, -90)).Image("icons/up", size: new(110, 110)))
                    .Label(out m_Reached, "heading", "", size: new(940, 150), at: new(0, -380))
                    .Button(out m_Continue, "confirm", Localization.GetTranslation("TieredCard_Continue"), size: new(460, 132), at: new(0, -620))
            )
            .Clip("Show", Change + 0.6f, k =>
                k.Active("New", false)
                    .Active("Words", false)
                    .ScaleTo("Old", 2, Ease.OutBack, from: 0, seconds: 0.3f)
                    .At(Change - 0.5f, () => Sound.Post("packWind", this))
                    .PunchRotation("Old", new(0, 0, 8), 12, 1, at: Change - 0.5f, seconds: 0.5f)
                    .At(Change, Burst)
                    .AnchorTo("Old", new(-340, 80), Ease.OutCubic, from: Vector2.Zero, at: Change, seconds: 0.3f)
                    .ScaleTo("Old", 1.2f, Ease.OutCubic, from: 2, at: Change, seconds: 0.3f)
                    .Active("New", true, Change)
                    .ScaleTo("New", 2.1f, Ease.OutBack, from: 0.5f, at: Change, seconds: 0.4f)
                    .Active("Words", true, Change + 0.3f)
                    .ScaleTo("Words", 1, Ease.OutBack, from: 0.8f, at: Change + 0.3f, seconds: 0.3f)
                    .At(Change + 0.5f, () => m_NextTierCardController.Visual.SnapStudOn())
            )
            .Clip("Hide", 0.2f, k => k.FadeTo(0).ScaleTo(0.9f, Ease.InQuad));

    /// <summary>
    /// The button appears 0.3 seconds before the Show clip ends. A press in that time is
    /// remembered, and the wait after the clip passes straight away.
    /// </summary>
    protected override void OnCreate() => m_Continue.OnClick(() => ShouldClose = true);

    public IEnumerator<Wait> AnimateTierUp(CardData cardData, int prevTier)
    {
        m_CardController.Visual.HasFoot = m_NextTierCardController.Visual.HasFoot = false;
        // The card data already has the new tier, so the old look comes from passing prevTier; the
        // other card gets null there and shows its level too.
        m_CardController.InitDeck(cardData, showLevel: false, prevTier, forceIsUnlocked: true, null);
        m_NextTierCardController.InitDeck(cardData, showLevel: true, null, forceIsUnlocked: true, null);
        // Held back so that the clip can snap it on at 1.4 seconds, once the new card has landed.
        m_NextTierCardController.Visual.HoldBackStud();
        m_Reached.Value = Localization.GetFormattedTranslation(
            "TieredCard_Reached",
            Localization.GetTranslation(cardData.CardNameKey),
            cardData.Level
        );
        yield return Anim.Play("Show");
        yield return Wait.Until(() => ShouldClose);
        yield return Anim.Play("Hide");
    }

    private void Burst()
    {
        Sound.Post("tierUp", this);
        Haptics.Play(Haptic.Heavy);
        m_Confetti.Play();
        m_Stars.Play();
    }
}
