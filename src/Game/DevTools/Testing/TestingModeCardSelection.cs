/*
 * Shows one card with a level selector and holds the card data that the testing screen reads.
 * Randomize loads the cards of a type and has to run first, because both Restore and the list
 * choose from that set. Every change ends in SetCard, which replaces Card and redraws the view.
 */
using Tumbrix.Armory;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>One card of a side, at any level from 1 on.</summary>
public sealed class TestingModeCardSelection : Component
{
    public const float Height = 390;

    private const int LevelsPerClick = 5,
        HighestRandomLevel = 49;

    [Inject]
    private ArmoryManager m_Armory = null!;

    private CardController m_View = null!;
    private TestingModeTwoButtonsNumberSelector m_Selector = null!;
    private IReadOnlyList<CardConfig> m_Configs = [];

    public CardData Card { get; private set; } = null!;

    public int Level => Card.Data.Level;

    protected override void Build(Builder b) =>
        b.Size(234, Height).Piece(out m_View, pin: Align.Top).Piece(out m_Selector, size: new(234, 76), pin: Align.Bottom);

    public void Randomize(CardType type)
    {
        m_Configs = Content.Get<ArmoryCardsConfig>("cards/all")!.Of(type);
        SetCard(Rng.Pick(m_Configs), Rng.IntTo(1, HighestRandomLevel));
    }

    /// <summary>
    /// An id that is not in the loaded set makes First throw, and the card shown so far stays.
    /// </summary>
    public void Restore(int cardId, int level) => SetCard(m_Configs.First(config => config.Id == cardId), level);

    /// <summary>
    /// A factor of -1 at level 3 asks for level -2, which SetCard raises to 1.
    /// </summary>
    protected override void OnCreate() => m_Selector.Clicked += factor => SetCard(Card.Config, Level + LevelsPerClick * factor);

    private static string NameOf(CardConfig config) => Localization.GetTranslation(config.VisualConfig.NameKey);

    private void SetCard(CardConfig config, int level)
    {
        // Card data is built from scratch for the test, so choosing a card or level here does not
        // edit the data it replaces.
        Card = new(
            config,
            new(
                Math.Max(level, 1),
                isUnlocked: true,
                remainingCoinsToLevelUp: 1,
                tier: 0,
                rvsUsedToLevelUp: 0,
                blueprints: 0,
                CardState.ECardState.None
            ),
            m_Armory.CardsTierProgressionProfile
        );
        Card.UpdateTier();
        m_View.InitDeck(Card, showLevel: false, forceTier: null, forceIsUnlocked: true, Choose);
        m_Selector.Label.Value = $"{Level}\nlvl";
    }

    /// <summary>
    /// The names are listed in the order of m_Configs, so the chosen index leads back to its card.
    /// The level is kept.
    /// </summary>
    private void Choose() =>
        TestingModeListSelection
            .Of(this)
            .Show(Card.CardType.ToString(), [.. m_Configs.Select(NameOf)], NameOf(Card.Config), i => SetCard(m_Configs[i], Level));
}
