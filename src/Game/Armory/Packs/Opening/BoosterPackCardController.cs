/*
 * Shows one dealt card with its sticker for the added amount and its progress bar. Setup puts
 * everything in its starting state and returns the tween that plays the flight, the landing and
 * the count. Whoever holds that tween may kill it and call SetupLastFrame, which sets the end
 * state directly. Both ways draw the numbers through ShowAmount, from the entry and the goal that
 * Setup has stored.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>A card out of a pack: it flies to its place, and its number and its bar count up.</summary>
public sealed class BoosterPackCardController : Component
{
    private const float MovementDuration = 0.42f,
        CounterAndProgressAppearDuration = 0.2f,
        ProgressUpdateDuration = 0.7f;

    private static readonly Vector2 s_Face = new(0, 32);

    private CardController m_Card = null!;
    private CardProgressController m_ProgressController = null!;
    private Node m_Sticker = null!;
    private Text m_AddedCards = null!;
    private Particles m_Burst = null!;
    private AmountEvolution m_Entry;
    /// <summary>
    /// The bar's goal, read once in Setup, so that it stays the same if the card changes when the
    /// pack is given.
    /// </summary>
    private int m_RequiredCards;

    protected override void Build(Builder b) =>
        b.Size(234, 356)
            .Particles(out m_Burst, "fx/card-burst")
            .Piece(out m_Card, at: s_Face)
            .Piece(out m_ProgressController, size: new(234, 48), at: new(0, -156))
            .Child(out m_Sticker, c =>
                c.Size(116, 78)
                    .At(-84, 160)
                    .Turn(new Vector3(0, 0, 8))
                    .Panel("pack-added")
                    .Text(out m_AddedCards, "section", t => t.Wrap = false, size: new(104, 60), at: new(0, 4))
            );

    /// <summary>
    /// The entry is stored first because ShowFace and ShowAmount read it. After initialDelay the
    /// steps take 0.42 + 0.2 + 0.7 = 1.32 seconds.
    /// </summary>
    public Tween Setup(AmountEvolution entry, Thing from, float initialDelay)
    {
        var card = entry.Card;
        m_Entry = entry;
        Name = card.CardTrackingName;
        // A discovered card counts towards its blueprints. A card at its highest level has no next
        // step, so the requirement of the last one, from MaxLevel - 1, is used.
        m_RequiredCards =
            card.IsDiscovered ? card.RequiredBlueprints
            : card.IsMaxLevel ? card.RequiredCardsToLevelUpByLevel(card.MaxLevel - 1)
            : card.RequiredCardsToLevelUp;
        m_Card.Visual.HasFoot = false;
        ShowFace();
        m_ProgressController.Init(card);
        ShowAmount(entry.PrevAmount);
        m_Card.Position = from.Position;
        // Scaled to nothing, the card stays out of sight at the pack until its delay is over.
        m_Card.Scale = m_Sticker.Scale = m_ProgressController.Scale = default;
        m_Card.LocalEuler = new(0, 0, Rng.Float(-70, 70));
        return Tween.Sequence(
            Tween.Later(initialDelay, () => Sound.Post("packCard", this), this),
            Tween.Together(
                m_Card.AnchorTo(s_Face, MovementDuration).Ease(Ease.OutCubic),
                m_Card.LocalTurnTo(Vector3.Zero, MovementDuration).Ease(Ease.OutBack),
                m_Card.ScaleTo(1, MovementDuration).Ease(Ease.OutBack)
            ),
            Tween.Call(Land, this),
            Tween.Together(
                m_Sticker.ScaleTo(1, CounterAndProgressAppearDuration).Ease(Ease.OutBack),
                m_ProgressController.ScaleTo(1, CounterAndProgressAppearDuration).Ease(Ease.OutBack)
            ),
            Tween.Value(entry.PrevAmount, entry.CurrAmount, ProgressUpdateDuration, Count, this).Ease(Ease.OutSine),
            Tween.Call(m_ProgressController.Progress.DisableParticles, this)
        );
    }

    /// <summary>
    /// Needs an earlier Setup. The particles are turned off here too, because a killed tween never
    /// reaches its own last call.
    /// </summary>
    public void SetupLastFrame()
    {
        m_Card.Rect.Anchored = s_Face;
        m_Card.LocalEuler = default;
        m_Card.Scale = m_Sticker.Scale = m_ProgressController.Scale = Vector3.One;
        ShowAmount(m_Entry.CurrAmount);
        m_ProgressController.Progress.DisableParticles();
    }

    /// <summary>A plan, until the pack is given that holds its last blueprint.</summary>
    public void ShowFace() => m_Card.InitDeck(m_Entry.Card, showLevel: false, forceTier: 0, forceIsUnlocked: false, null);

    private void Land()
    {
        m_Burst.Play();
        m_ProgressController.Progress.EnableParticles();
        Haptics.Play(Haptic.Light);
    }

    /// <summary>
    /// The tween calls this with fractions, so the sound is tied to a change of the text. From 10
    /// to 12, the values 10.2 and 11.3 both read +1, and 11.6 brings +2 and a sound.
    /// </summary>
    private void Count(float amount)
    {
        string before = m_AddedCards.Value;
        ShowAmount(amount);
        if (m_AddedCards.Value != before)
            Sound.Post("packCount", this);
    }

    private void ShowAmount(float amount)
    {
        // The number is rounded but the bar takes the exact amount, so that it glides: 4.6 of 10
        // reads 5 and fills 0.46. A goal of 0 would divide by zero and counts as full.
        m_ProgressController.Progress.SetProgress(Num.Round(amount), m_RequiredCards, m_RequiredCards > 0 ? amount / m_RequiredCards : 1);
        // The card that has just landed is the first copy.
        m_AddedCards.Value = "+" + NumberAbbreviation.Abbreviate(Math.Max(1, Num.Round(amount - m_Entry.PrevAmount)), 3, 4);
    }
}
