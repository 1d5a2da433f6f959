/*
 * Holds the bar of four decks and keeps it in step with the armory and the loadout challenge. Each
 * selected card, and each time the bar is enabled, leads to RefreshCards, which dresses all decks
 * and sets their challenge marks. Equipping a whole loadout instead runs ShowLoadout, which goes
 * from deck to deck with a pause. The bar also answers requests for the cards' places through the
 * shared container, for as long as it lives.
 */
using Tumbrix.Events;
using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>The cards that go into battle, one of each kind.</summary>
public sealed class DecksController : Component
{
    private const float TimeBetweenCardsEquippingFeedback = 0.25f;

    /// <summary>
    /// Order of the decks from the row's start, and so also of the loadout feedback. Each kind
    /// stands here once, which FrontCards needs for its keys.
    /// </summary>
    private static readonly CardType[] s_Kinds = [CardType.Cannon, CardType.Mob, CardType.Champion, CardType.Ultimate];

    [Inject]
    private ArmoryManager m_Armory = null!;

    [Inject]
    private ArmoryDeckFrontCardDataContainer m_FrontCardDataContainer = null!;

    [Inject]
    private ILoadoutChallengeManager m_LoadoutChallenge = null!;

    private readonly List<DeckCardController> m_Decks = [];
    /// <summary>
    /// The running loadout feedback, kept so that a second one doesn't start over it.
    /// </summary>
    private Routine? m_Equipping;

    public Action<CardType>? CardPressed { get; set; }

    protected override void Build(Builder b) =>
        b.Size(1008, 148)
            .Row(
                r =>
                {
                    foreach (var kind in s_Kinds)
                    {
                        r.Use(out DeckCardController deck, x => x.CardType = kind);
                        deck.Name = kind.ToString();
                        m_Decks.Add(deck);
                    }
                },
                gap: 24
            );

    protected override void OnCreate()
    {
        foreach (var deck in m_Decks)
        {
            // CardPressed is read at the press, so the owner may set it after the bar is created.
            deck.Pressed += () => CardPressed?.Invoke(deck.CardType);
            deck.Changed += m_LoadoutChallenge.CheckEquippedCards;
        }
        // The first ultimate is chosen by itself.
        m_Armory.OnCardSelected.Listen(this, _ => RefreshCards());
        m_LoadoutChallenge.OnEquipButtonClicked.Listen(this, OnLoadoutEquipped);
        m_LoadoutChallenge.OnChallengeCompleted.Listen(this, OnChallengeOver);
        // The container has one slot, which OnDestroy empties. After that a request gets an empty
        // dictionary instead of calling a destroyed bar.
        m_FrontCardDataContainer.OnRequestFrontCards = FrontCards;
    }

    protected override void OnDestroy() => m_FrontCardDataContainer.OnRequestFrontCards = null;

    protected override void OnEnable() => RefreshCards();

    public void RefreshCards()
    {
        // Marks appear only while this holds; otherwise no deck is asked and all marks are hidden.
        bool hasRequiredCards = m_LoadoutChallenge.HasRequiredCards;
        foreach (var deck in m_Decks)
            Refresh(deck, hasRequiredCards && m_LoadoutChallenge.IsCardInTheChallenge(deck.FrontCard));
    }

    private void Refresh(DeckCardController deck, bool isInChallenge)
    {
        deck.Refresh();
        deck.SetMissionIcon(m_LoadoutChallenge.MissionIconSprite);
        if (isInChallenge)
            deck.ShowLoadoutChallengeObjects();
        else
            deck.HideLoadoutChallengeObjects();
    }

    private void OnLoadoutEquipped()
    {
        // True for no routine yet as well as for a finished one. A press during the feedback is
        // ignored.
        if (m_Equipping is not { IsRunning: true })
            m_Equipping = Run(ShowLoadout());
    }

    private IEnumerator<Wait> ShowLoadout()
    {
        foreach (var deck in m_Decks)
        {
            // Asked per deck, just before it is refreshed, without the HasRequiredCards test of
            // RefreshCards.
            bool isInChallenge = m_LoadoutChallenge.IsCardInTheChallenge(deck.FrontCard);
            Refresh(deck, isInChallenge);
            // Other decks are refreshed without sound or pause. With two challenge cards the check
            // below comes after about 0.5 seconds.
            if (!isInChallenge)
                continue;
            deck.EquippedCardFeedback();
            Sound.Post("packCard", this);
            yield return Wait.Seconds(TimeBetweenCardsEquippingFeedback);
        }
        // Comes after the last pause, so the feedback is over before the challenge is checked.
        m_LoadoutChallenge.CheckEquippedCards();
    }

    private void OnChallengeOver() => m_Decks.ForEach(deck => Refresh(deck, isInChallenge: false));

    /// <summary>
    /// Built anew at each request, so the positions are those of that moment. A kind without a
    /// selected card is left out.
    /// </summary>
    private Dictionary<CardType, ArmoryDeckFrontCardData> FrontCards() =>
        m_Decks
            .Where(deck => deck.FrontCard is not null)
            .ToDictionary(deck => deck.CardType, deck => new ArmoryDeckFrontCardData(deck.FrontCard!, deck.FrontCardPosition));
}
