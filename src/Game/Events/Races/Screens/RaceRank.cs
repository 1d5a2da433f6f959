using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The place on a racer's shoulder. It changes many times a second, at no cost while it stays.</summary>
public sealed class RaceRank : Component
{
    private readonly Sprite?[] m_Medals = [.. Enumerable.Range(1, 3).Select(rank => Content.Sprite("icons/medal-" + RankMedal.MetalOf(rank)))];
    private Image m_Medal = null!;
    private Node m_Disc = null!;
    private Text m_Place = null!;
    private int m_Rank;

    protected override void Build(Builder b) =>
        b.Size(48, 44)
            .Child(out m_Disc, c => c.Size(50, 44).Panel("race-rank"))
            .Image(out m_Medal, size: new(72), at: new(0, -4))
            .Text(out m_Place, "race-rank", size: new(60, 44));

    public void Show(int rank)
    {
        if (rank == m_Rank)
            return;
        m_Rank = rank;
        m_Medal.Active = rank >= 1 && rank <= m_Medals.Length;
        m_Disc.Active = !m_Medal.Active;
        if (m_Medal.Active)
            m_Medal.Sprite = m_Medals[rank - 1];
        m_Place.Number = rank;
    }
}
