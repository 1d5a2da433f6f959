using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>The cards that go into battle, one of each kind.</summary>
public sealed class DecksController : Component
{
    private static readonly CardType[] s_Kinds = [CardType.Cannon, CardType.Mob, CardType.Champion, CardType.Ultimate];

    [Inject]
    private CurrencyManager m_Wallet = null!;

    [Inject]
    private ArmoryBoosterPackController m_Packs = null!;

    [Inject]
    private ArmoryDeckFrontCardDataContainer m_FrontCardDataContainer = null!;

    private readonly List<DeckCardController> m_Decks = [];

    public Action<CardType>? CardPressed { get; set; }

    public IReadOnlyList<DeckCardController> Decks => m_Decks;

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
            deck.Pressed += () => CardPressed?.Invoke(deck.CardType);
        m_Wallet.OnCoinsChanged += RefreshCards;
        m_Packs.OnBoosterPacksOpened += OnPacksOpened;
        m_FrontCardDataContainer.OnRequestFrontCards = FrontCards;
    }

    protected override void OnDestroy()
    {
        m_Wallet.OnCoinsChanged -= RefreshCards;
        m_Packs.OnBoosterPacksOpened -= OnPacksOpened;
        m_FrontCardDataContainer.OnRequestFrontCards = null;
    }

    protected override void OnEnable() => RefreshCards();

    public void RefreshCards()
    {
        foreach (var deck in m_Decks)
            deck.Refresh();
    }

    private void OnPacksOpened(int packs) => RefreshCards();

    private Dictionary<CardType, ArmoryDeckFrontCardData> FrontCards() =>
        m_Decks
            .Where(deck => deck.FrontCard is not null)
            .ToDictionary(deck => deck.CardType, deck => new ArmoryDeckFrontCardData(deck.FrontCard!, deck.FrontCardPosition));
}
