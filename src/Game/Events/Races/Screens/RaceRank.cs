using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The place on a racer's shoulder. It changes many times a second, at no cost while it stays.</summary>
public sealed class RaceRank : Component
{
    private readonly Sprite?[] m_Medals = [.. Enumerable.Range(1, 3).Select(rank => Content.Sprite("icons/medal-" + RankMedal.MetalOf(rank)))];
    private Image m_Medal = null!;
    private Node m_Disc = null!;
    private Text m_Place = null!;
    private int m_Rank,
        m_Last;

    protected override void Build(Builder b) =>
        b.Size(48, 44)
            .Child(out m_Disc, c => c.Size(50, 44).Panel("race-rank"))
            .Image(out m_Medal, size: new(72), at: new(0, -4))
            .Text(out m_Place, "race-rank", size: new(60, 44));

    public void Show(int rank) => Show(rank, rank);

    /// <summary>The places of several who are as good as level.</summary>
    public void Show(int first, int last)
    {
        if ((first, last) == (m_Rank, m_Last))
            return;
        (m_Rank, m_Last) = (first, last);
        bool isOne = first == last;
        m_Medal.Active = isOne && first >= 1 && first <= m_Medals.Length;
        m_Disc.Active = !m_Medal.Active;
        m_Disc.Rect.Width = isOne ? 50 : 104;
        m_Place.Rect.Width = isOne ? 60 : 104;
        if (m_Medal.Active)
            m_Medal.Sprite = m_Medals[first - 1];
        if (isOne)
            m_Place.Number = first;
        else
            m_Place.Value = $"{first}–{last}";
    }
}
