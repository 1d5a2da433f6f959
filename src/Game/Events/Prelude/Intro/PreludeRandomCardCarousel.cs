using Tumbrix.Armory;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>An endless row of cards: one that shrinks away at one end comes back at the other with a new face.</summary>
public sealed class PreludeRandomCardCarousel : Component
{
    private const int Count = 6,
        UnlockedCardsPercentage = 30;
    private const float ElementSize = 264,
        Width = 1080,
        ShrinksWithin = 150,
        Length = Count * ElementSize;

    /// <summary>The weight of each tier.</summary>
    private static readonly int[] s_Probabilities = [4, 3, 2, 1];

    /// <summary>Cards a second; to the left, or below 0 to the right.</summary>
    public float CarouselSpeed;

    private readonly CardController[] m_CardControllers = new CardController[Count];
    private readonly WeightedRandomizer<int> m_TierRandomizer = new();
    private IReadOnlyList<CardData> m_CardsPool = [];

    protected override void Build(Builder b)
    {
        b.Size(Width, 320);
        for (int i = 0; i < Count; i++)
        {
            b.Use(out CardController card);
            card.Rect.Anchored = new((i + 0.5f) * ElementSize - Length / 2, 0);
            m_CardControllers[i] = card;
        }
    }

    public void Init(IReadOnlyList<CardData> cardDatas, int maxTier)
    {
        m_CardsPool = cardDatas;
        foreach (var (tier, weight) in s_Probabilities.Take(maxTier + 1).Index())
            m_TierRandomizer.AddElement(tier, weight);
        foreach (var view in m_CardControllers)
            ShowRandomCard(view);
    }

    protected override void OnUpdate()
    {
        foreach (var view in m_CardControllers)
        {
            float x = view.Rect.Anchored.X - ElementSize * CarouselSpeed * Time.Delta;
            if (MathF.Abs(x) > Length / 2)
            {
                x -= MathF.CopySign(Length, x);
                ShowRandomCard(view);
            }
            view.Rect.Anchored = new(x, 0);
            view.Scale = new(Num.Clamp01((Width / 2 - MathF.Abs(x)) / ShrinksWithin));
        }
    }

    /// <summary>One that the row doesn't show, as long as there is such a card.</summary>
    private void ShowRandomCard(CardController view)
    {
        List<CardData> unseen = [.. m_CardsPool.Where(card => m_CardControllers.All(other => other.CardData != card))];
        bool looksUnlocked = Rng.Int(0, 100) < UnlockedCardsPercentage;
        view.InitDeck(Rng.Pick(unseen.Count > 0 ? unseen : m_CardsPool), showLevel: false, m_TierRandomizer.TakeOne(), looksUnlocked, null);
    }
}
