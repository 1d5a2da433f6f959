using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

public sealed class CardUnlockedSequenceScreenProperties(CardData[] unlockedCards, Action? onClosedCallback)
    : ScreenPropertiesBase(BackgroundVisibility.Hide)
{
    public CardUnlockedSequenceScreenProperties(CardData card, Action? onClosedCallback)
        : this([card], onClosedCallback) { }

    public CardData[] UnlockedCards => unlockedCards;
    public Action? OnClosedCallback => onClosedCallback;
}

/// <summary>A card that the player can play with from now on, and what it is worth.</summary>
public sealed class CardUnlockedSequenceScreen : UnlockSequenceScreen<CardUnlockedSequenceScreenProperties, CardData>
{
    /// <summary>Of the paper below a card that stands as high as it can.</summary>
    private const float MostPaper = 700;

    private CardController m_Card = null!;
    private Node m_Paper = null!;
    private ArmoryCardDetailCardDetail m_CardDetail = null!;

    protected override IReadOnlyList<CardData> Items => Properties!.UnlockedCards;
    protected override Action? OnClosedCallback => Properties!.OnClosedCallback;
    protected override string NothingToShow => "Trying to show a number of cards that is not supported: 0";

    protected override void BuildMore(Builder b)
    {
        b.Label("section", "Card_Unlocked", size: new(900, 60), at: new(0, 810))
            .Piece(out m_Card, x => x.Scale = new(1.75f), at: new(0, 310))
            .Child(out m_Paper, paper =>
            {
                paper.Size(940, 0).Fit(Axes.Vertical).Panel("popup").Column(c => c.Use(out m_CardDetail, x => x.IsUnlockSequence = true), pad: 36);
                paper.Node.Rect.Pivot = new(0.5f, 1);
                paper.At(0, -10);
            });
        NameLabel.Rect.Anchored = new(0, 230);
    }

    /// <summary>A card with little to tell stands lower, so that the page has no empty half.</summary>
    protected override void OnLateUpdate() => Item.Rect.Anchored = new(0, MathF.Min(0, (m_Paper.Rect.Height - MostPaper) / 2));

    protected override (string, string, string, Sprite?) Describe(CardData card)
    {
        m_Card.Visual.ShowsName = m_Card.Visual.HasFoot = false;
        m_Card.InitDeck(card, showLevel: false, null, forceIsUnlocked: true, GoOn);
        m_CardDetail.PopulateCardStats(card);
        return (Localization.GetTranslation(card.CardNameKey), "", "", null);
    }
}
