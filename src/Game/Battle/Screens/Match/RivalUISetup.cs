/*
 * Lays out one side of a fight: a row of player views and, when cards are shown, a bottom row with
 * a card for each of four kinds. Build reads Players, Frame and ShowsCards and fills the list and
 * the dictionary that the other methods go through, so these fields have to be set before it runs.
 * RefreshRivalWithRankUI does the work of RefreshRivalUI and then deals the first rival's cards.
 * OverrideCardVisual belongs after it, since a refresh sets the card views up again.
 */
using Tumbrix.Armory;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>One side of a coming fight: its players, and the cards of the first.</summary>
public sealed class RivalUISetup : Component
{
    private const float CardScale = 0.94f;

    public int Players = 1;
    public bool ShowsCards = true,
        ShowsShields;

    /// <summary>Behind the pictures.</summary>
    public string Frame = "portrait-rival";

    private readonly List<RivalUI> m_RivalUIList = [];
    private readonly Dictionary<CardType, CardController> m_Cards = [];

    public IReadOnlyDictionary<CardType, CardController> Cards => m_Cards;

    protected override void Build(Builder b)
    {
        b.Size(1000, 580)
            .Row(
                r =>
                {
                    for (int i = 0; i < Players; i++)
                    {
                        r.Use(out RivalUI rival, x => x.Frame = Frame);
                        m_RivalUIList.Add(rival);
                    }
                },
                gap: 10,
                size: new(1000, 372),
                pin: ShowsCards ? Align.Top : Align.Center
            );
        // Without cards m_Cards stays empty, so the card loop and OverrideCardVisual find nothing
        // to change.
        if (!ShowsCards)
            return;
        b.Row(
            r =>
            {
                foreach (var type in (CardType[])[CardType.Cannon, CardType.Mob, CardType.Champion, CardType.Ultimate])
                    r.Child($"{type}", c =>
                    {
                        c.Size(234 * CardScale, 148 * CardScale).Use(out CardController card, x => (x.IsFlat, x.Scale) = (true, new(CardScale)));
                        m_Cards[type] = card;
                    });
            },
            gap: 24,
            size: new(1000, 150),
            pin: Align.Bottom
        );
    }

    public void RefreshRivalUI(IReadOnlyList<StarRankDioramaProgressPlayerProfile> rivals)
    {
        // The smaller count rules: with two views and one rival the second view keeps what it
        // showed, and rivals beyond the views are passed over.
        for (int i = 0; i < Math.Min(rivals.Count, m_RivalUIList.Count); i++)
        {
            m_RivalUIList[i].ForceHideShield = !ShowsShields;
            m_RivalUIList[i].RefreshUI(rivals[i]);
        }
    }

    public void RefreshRivalWithRankUI(IReadOnlyList<StarRankDioramaProgressPlayerProfile> rivals)
    {
        RefreshRivalUI(rivals);
        if (rivals.Count == 0)
            return;
        var cards = rivals[0].GameplayArmoryData;
        foreach (var (type, view) in m_Cards)
        {
            var card = cards.Of(type);
            // A kind that the first rival lacks is switched off through the view's parent, and
            // comes back when a later refresh brings such a card.
            view.Parent!.Active = card is not null;
            if (card is not null)
                view.InitDeck(card, showLevel: true, null, forceIsUnlocked: false, null);
        }
    }

    /// <summary>Another card's picture on the one of its kind.</summary>
    public void OverrideCardVisual(CardData card)
    {
        if (m_Cards.TryGetValue(card.CardType, out var view))
            view.OverrideArt(card);
    }
}
