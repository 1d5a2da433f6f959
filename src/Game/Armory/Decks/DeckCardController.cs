using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>One card of the deck bar, with an arrow when it can be upgraded.</summary>
public sealed class DeckCardController : Component
{
    public CardType CardType;

    [Inject]
    private ArmoryManager m_Armory = null!;

    [Inject]
    private CurrencyManager m_CurrencyManager = null!;

    private CardController m_CardController = null!;
    private Node m_UpgradeMark = null!;

    public event Action? Pressed;

    protected override void Build(Builder b) =>
        b.Size(234, 148)
            .Use(out m_CardController, c => c.IsFlat = true)
            .Child(out m_UpgradeMark, m =>
                m.Size(66, 66)
                    .Pin(Align.BottomRight)
                    .At(13, 10)
                    .Panel("mark", p => p.CatchesHits = false)
                    .Image("icons/up", i => i.CatchesHits = false, size: new(46, 46))
                    .Inactive()
            );

    public void Refresh()
    {
        var card = m_Armory.GetSelectedCard(CardType);
        if (card is not null)
            m_CardController.InitDeck(card, showLevel: true, null, forceIsUnlocked: false, () => Pressed?.Invoke());
        else
            m_CardController.Visual.SetupEmpty(Localization.GetTranslation("Deck_Empty"), () => Pressed?.Invoke());
        m_UpgradeMark.Active = card is not null && m_Armory.IsCardUpgradeable(card) && card.CurrentPrice <= m_CurrencyManager.Coins;
    }
}
