/*
 * Shows the cards of one kind as a grid of upgraders under a header. The owner sets CardType and
 * then calls TryInit, which creates one upgrader per card and files it by card id; refreshing,
 * presenting and stopping animations work on that dictionary. Level-ups and tier-ups come back
 * from the upgraders through callbacks and open the fitting popup.
 */
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>The cards of one kind.</summary>
public sealed class ArmorySection : Component
{
    private const int Columns = 4;

    /// <summary>
    /// Has to be set before TryInit, which picks both the heading and the cards by it.
    /// </summary>
    public CardType CardType;

    [Inject]
    private ArmoryManager m_ArmoryManager = null!;

    [Inject]
    private UIFrame m_UIFrame = null!;

    private readonly Dictionary<int, ArmoryCardUpgrader> m_CardsList = [];
    private CardsHeader m_Header = null!;
    private Grid m_CardsRoot = null!;

    protected override void Build(Builder b) =>
        b.Size(1008, 0)
            .Fit(Axes.Vertical)
            .Column(
                c =>
                    c.Use(out m_Header)
                        .Grid(out m_CardsRoot, _ => { }, new(ArmoryCardUpgrader.Width, ArmoryCardUpgrader.Height), Columns, align: Align.TopLeft),
                gap: 26,
                align: Align.TopLeft
            );

    /// <summary>False when there is no card of this kind.</summary>
    public bool TryInit(SpendCurrencyDisplay spendCurrencyDisplay, Thing rvCoinsStartPosition, Action<CardData> onCardClicked)
    {
        m_CardsRoot.Spacing = new(24, 28);
        m_CardsRoot.FitsLines = true;
        m_Header.Init(CardType);
        foreach (var card in m_ArmoryManager.GetCards(CardType))
        {
            var upgrader = Create<ArmoryCardUpgrader>(m_CardsRoot, u => u.Name = card.CardTrackingName);
            upgrader.SetOnCardClicked(onCardClicked);
            // The callbacks capture the upgrader made in this turn of the loop, so each card
            // reports itself.
            upgrader.Init(
                card,
                () => OnCardLevelUp(upgrader),
                prevTier => OnCardTierUp(upgrader, prevTier),
                spendCurrencyDisplay,
                rvCoinsStartPosition
            );
            m_CardsList[card.Id] = upgrader;
        }
        // Sets Active and returns the same value: with no cards the section, header included, is
        // switched off and the caller gets false.
        return Active = m_CardsList.Count > 0;
    }

    public void Refresh()
    {
        foreach (var upgrader in m_CardsList.Values)
            upgrader.Refresh();
        // The header counts afresh from the manager, as a card may have become usable since.
        m_Header.Refresh();
    }

    /// <summary>None for a card that isn't here.</summary>
    public ArmoryCardUpgrader? PresentNewCard(CardData card)
    {
        // A failed lookup leaves upgrader null, which is then returned after the error is logged;
        // ArmoryScreen takes null as nothing to scroll to.
        if (m_CardsList.TryGetValue(card.Id, out var upgrader))
            upgrader.PresentNewCard();
        else
            Log.Error($"Trying to present a card with id {card.Id} that isn't in this armory section", this);
        return upgrader;
    }

    public void StopAllCardUpgradeAnimation()
    {
        foreach (var upgrader in m_CardsList.Values)
            upgrader.StopCardUpgradeAnimationIfExecuting();
    }

    private void OnCardLevelUp(ArmoryCardUpgrader upgrader)
    {
        // An upgrade can end when the page is no longer on show, and then no intro popup should
        // open over something else.
        if (upgrader.ActiveInTree)
            TieredCardIntroPopup.OpenIfDue(m_UIFrame, m_ArmoryManager);
    }

    /// <summary>
    /// Hands over the tier before the upgrade along with the card, and PresentNewTier as the
    /// callback by which the popup can let this card show its new tier.
    /// </summary>
    private void OnCardTierUp(ArmoryCardUpgrader upgrader, int prevTier) =>
        CardTierUpSelectorPopup.Present(m_UIFrame, new(upgrader.Card, prevTier, upgrader.PresentNewTier));
}
