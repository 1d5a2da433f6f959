/*
 * Shows the picture and level of one kind of card from a rival's collection. RivalUI makes one for
 * each kind it is told of, sets CardType, and calls ShowIfNeeded with every new rival.
 */
using System.Globalization;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>One of a rival's cards, small.</summary>
public sealed class OpponentCardWidget : Component
{
    public CardType CardType;

    private Image m_CardImage = null!;
    private Text m_LevelText = null!;

    protected override void Build(Builder b) =>
        b.Size(190, 140)
            .Panel("tile")
            .Image(out m_CardImage, size: new(120, 120), at: new(28, -6))
            .Child("Level", c =>
                c.Size(96, 80).Pin(Align.TopLeft).At(-16, 24).Panel("chip").Text(out m_LevelText, "badge", t => t.Size = 62, size: new(90, 72))
            );

    /// <summary>Only if he has one.</summary>
    public void ShowIfNeeded(GameplayArmoryData cards)
    {
        var card = cards.Of(CardType);
        // Set both ways, so a tile hidden for one rival returns for the next who has the card.
        Active = card is not null;
        if (card is null)
            return;
        m_CardImage.Sprite = card.MainImage;
        m_LevelText.Value = card.Level.ToString(CultureInfo.InvariantCulture);
    }
}
