namespace Tumbrix.Battle;

/// <summary>Invented nicknames, one a line.</summary>
public sealed class RivalNames
{
    private readonly string[] m_Names = Content
        .Text("texts/nicknames.txt")
        .Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    public string Random() => m_Names.Length == 0 ? "" : Rng.Pick(m_Names);
}
