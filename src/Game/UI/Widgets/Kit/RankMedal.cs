namespace Tumbrix.UI;

/// <summary>A place in a ranking. The first three wear medals.</summary>
public sealed class RankMedal : Component
{
    private static readonly string[] s_Metals = ["gold", "silver", "bronze"];

    public float Size = 100;

    private Image m_Medal = null!;
    private Text m_Number = null!;

    /// <summary>The metal of a place, from 1; none beyond the podium.</summary>
    public static string? MetalOf(int rank) => s_Metals.ElementAtOrDefault(rank - 1);

    protected override void Build(Builder b) => b.Size(Size, Size).Image(out m_Medal, size: new(Size)).Text(out m_Number, size: new(Size));

    /// <summary>Below 1 the player has no place yet.</summary>
    public void Show(int rank)
    {
        string? metal = MetalOf(rank);
        SpriteRef medal = metal is null ? "" : "icons/medal-" + metal;
        medal.ShowIn(m_Medal);
        m_Number.Style = metal is null ? "amount" : "number";
        m_Number.Size = Size * 0.41f;
        m_Number.Shrink = 0.5f;
        m_Number.Value = rank > 0 ? NumberAbbreviation.AbbreviateFromAmount(rank, 0, 10_000) : "-";
        m_Number.Rect.Anchored = new(0, metal is null ? 0 : Size * 0.055f);
    }
}
