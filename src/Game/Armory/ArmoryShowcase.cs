/*
 * Keeps a card screen open for viewing by opening the next one whenever the frame is clear. The
 * base class counts the turns and passes the number to Open, where each subclass picks its screen.
 * Those that need a card mostly get it from Card, which derives it from the turn, so the same turn
 * gives the same card while the list is unchanged.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>A screen about cards, again whenever it was closed, each time with the next card or pack.</summary>
public abstract class ArmoryShowcase : Component
{
    [Inject]
    protected UIFrame m_Frame = null!;

    [Inject]
    protected ArmoryManager m_Armory = null!;

    private int m_Turn;

    protected override void OnUpdate()
    {
        // The first turn is 0. An Open that leaves the frame clear is followed by the next turn on
        // the next update.
        if (m_Frame.IsClear)
            Open(m_Turn++);
    }

    protected abstract void Open(int turn);

    /// <summary>
    /// Steps through the list by 7 from index 1: with 20 cards 1, 8, 15, 2. It reaches all cards
    /// unless their count is a multiple of 7, and needs at least one card, or the remainder throws.
    /// </summary>
    protected CardData Card(int turn) => m_Armory.Cards[(turn * 7 + 1) % m_Armory.Cards.Count];
}

[PlayerShowcase("pack", "day-14")]
public sealed class PackShowcase : ArmoryShowcase
{
    [Inject]
    private ArmoryBoosterPackController m_Packs = null!;

    protected override void Open(int turn)
    {
        // Gives packs on every turn, before the selector opens, so that it doesn't depend on what
        // earlier turns left over.
        m_Packs.CHEAT_GiftBoosterPacks();
        m_Frame.Open<BoosterPackOpeningSelector>();
    }
}

[PlayerShowcase("card-detail", "day-14")]
public sealed class CardDetailShowcase : ArmoryShowcase
{
    protected override void Open(int turn) => m_Frame.Open<ArmoryCardDetailSelector>(new ArmoryCardDetailSelectorProperties(Card(turn), null, null));
}

[PlayerShowcase("card-selector", "day-3")]
public sealed class CardSelectorShowcase : ArmoryShowcase
{
    protected override void Open(int turn) => m_Frame.Open<CardSelectorPopup>(new CardSelectorPopupProperties(Card(turn).CardType, null));
}

[PlayerShowcase("new-card", "day-3")]
public sealed class NewCardShowcase : ArmoryShowcase
{
    protected override void Open(int turn)
    {
        var card = Card(turn);
        // Cards that need no blueprints show the unlocking; the others are discovered first, then
        // shown as a discovery.
        if (card.RequiredBlueprints == 0)
            m_Frame.Open<CardUnlockedSequenceScreen>(new CardUnlockedSequenceScreenProperties(card, null));
        else
        {
            card.Discover();
            m_Frame.Open<CardDiscoverScreen>(new CardDiscoverScreenProperties(card, null));
        }
    }
}

[PlayerShowcase("roulette", "day-14")]
public sealed class RouletteShowcase : ArmoryShowcase
{
    protected override void Open(int turn) => m_Frame.Open<BoosterRouletteScreen>();
}

[PlayerShowcase("card-tiers", "day-60")]
public sealed class CardTiersShowcase : ArmoryShowcase
{
    /// <summary>
    /// Goes round four popups, so turn 5 shows the tier intro again. The first one needs a selected
    /// cannon card. The cast gives the arms a common type, which the switch needs as an expression.
    /// </summary>
    protected override void Open(int turn) =>
        _ = (turn % 4) switch
        {
            0 => m_Frame.Open<CardTierUpSelectorPopup>(new CardTierUpSelectorPopupProperties(m_Armory.GetSelectedCard(CardType.Cannon)!, 1, null)),
            1 => m_Frame.Open<TieredCardIntroPopup>(),
            2 => m_Frame.Open<BoosterProbabilitiesPopup>(),
            _ => (UIScreenBase?)m_Frame.Open<CoinsProductShopLevelUpPopup>(new CoinsProductShopLevelUpPopupProperties(new(11000, 5000))),
        };
}
