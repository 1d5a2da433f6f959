using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Rows of the armory's cards that run against each other.</summary>
public sealed class PreludeSeasonGameIntroCardDisplayer : Component
{
    private const float RowPitch = 322;

    /// <summary>Cards a second, from the top down.</summary>
    private static readonly float[] s_Speeds = [0.3f, -0.24f, 0.36f];

    [Inject]
    private ArmoryManager m_ArmoryManager = null!;

    private readonly PreludeRandomCardCarousel[] m_CardRows = new PreludeRandomCardCarousel[s_Speeds.Length];

    protected override void Build(Builder b)
    {
        b.Fill();
        foreach (var (row, speed) in s_Speeds.Index())
            b.Piece(out m_CardRows[row], x => x.CarouselSpeed = speed, at: new(0, (1 - row) * RowPitch), name: "Cards");
    }

    protected override void OnCreate()
    {
        // Each row has cards of its own, so that none shows twice.
        CardData[] cards = [.. m_ArmoryManager.Cards.Where(card => !card.IsHidden)];
        Rng.Shuffle(cards);
        foreach (var (place, row) in m_CardRows.Index())
            row.Init([.. cards.Where((_, i) => i % m_CardRows.Length == place)], m_ArmoryManager.CardsTierProgressionProfile.MaxTier);
    }
}
