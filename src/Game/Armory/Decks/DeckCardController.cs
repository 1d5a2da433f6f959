/*
 * Shows the selected card of one kind in the deck bar and decides what a tap on it does. Refresh
 * asks the armory for the card and dresses the face, or an empty place. A tap opens the selector
 * popup or raises Pressed, and a choice in the popup comes back through OnCardSelected as Changed.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>One card of the deck bar.</summary>
public sealed class DeckCardController : Component
{
    /// <summary>
    /// Set by the owner before Refresh, as the selected card is looked up by it.
    /// </summary>
    public CardType CardType;

    [Inject]
    private ArmoryManager m_Armory = null!;

    [Inject]
    private CardSelectorConfig m_SelectorConfig = null!;

    [Inject]
    private UIFrame m_UIFrame = null!;

    private Image m_MissionIcon = null!;
    private CardController m_CardController = null!;
    private Node m_ChallengeMark = null!;

    /// <summary>The player wants to see cards of this kind in the armory.</summary>
    public event Action? Pressed;

    /// <summary>He has chosen another card right here.</summary>
    public event Action? Changed;

    /// <summary>
    /// Asked of the armory at each call and not kept, so it may be newer than the face until the
    /// next Refresh.
    /// </summary>
    public CardData? FrontCard => m_Armory.GetSelectedCard(CardType);

    public Vector3 FrontCardPosition => m_CardController.Position;

    protected override void Build(Builder b) =>
        b.Size(234, 148)
            .Use(out m_CardController, c => c.IsFlat = true)
            .Child(out m_ChallengeMark, m =>
                m.Size(66, 66).Pin(Align.TopRight).At(13, 18).Panel("mark-on").Image(out m_MissionIcon, size: new(50, 50)).Inactive()
            )
            .Clip("LoadoutEquipped", 0.4f, k => k.PunchScale("", new(0.2f), 1));

    /// <summary>
    /// Both cases pass the same press action, so an empty place can be tapped too.
    /// </summary>
    public void Refresh()
    {
        var card = FrontCard;
        if (card is not null)
            m_CardController.InitDeck(card, showLevel: true, null, forceIsUnlocked: false, OnPressed);
        else
            m_CardController.Visual.SetupEmpty(Localization.GetTranslation("Deck_Empty"), OnPressed);
    }

    /// <summary>Marks the card as one that a challenge asks for.</summary>
    public void ShowLoadoutChallengeObjects() => m_ChallengeMark.Active = true;

    public void HideLoadoutChallengeObjects() => m_ChallengeMark.Active = false;

    public void SetMissionIcon(Sprite? icon) => m_MissionIcon.Sprite = icon;

    public void EquippedCardFeedback() => Anim.Play("LoadoutEquipped");

    private void OnPressed()
    {
        // With the selector switched off, or no cards of this kind to offer, the tap is left to
        // the listeners of Pressed.
        if (m_SelectorConfig.IsFeatureEnabled && m_Armory.GetCards(CardType).Count > 0)
            m_UIFrame.Open<CardSelectorPopup>(new CardSelectorPopupProperties(CardType, OnCardSelected));
        else
            Pressed?.Invoke();
    }

    private void OnCardSelected()
    {
        // Listeners go first and the bounce follows. The face itself isn't dressed here, but
        // through Refresh.
        Changed?.Invoke();
        EquippedCardFeedback();
    }
}
