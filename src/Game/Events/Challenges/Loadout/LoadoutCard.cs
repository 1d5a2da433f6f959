using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>A prescribed card: only its picture, whatever its level.</summary>
public sealed class LoadoutCard : Component
{
    public float Side = 88;

    private Image m_Artwork = null!;

    protected override void Build(Builder b) =>
        b.Size(Side, Side)
            .Panel("loadout-card", p => p.Radius = Side * 0.22f)
            .Image(out m_Artwork, values: i => i.CatchesHits = false, size: new(Side * 0.94f), at: new(0, Side * 0.03f));

    /// <summary>Fills a row with these cards, in place of those that it had.</summary>
    public static void ShowAll(Component row, IReadOnlyList<CardData> cards, float side)
    {
        foreach (var old in row.AllBelow(new List<LoadoutCard>(), inactive: true))
            old.Destroy();
        foreach (var card in cards)
            row.Instantiator.Create(new Template<LoadoutCard>(x => x.Side = side), row).Init(card);
    }

    public void Init(CardData card) => m_Artwork.Sprite = card.MainImage;
}
