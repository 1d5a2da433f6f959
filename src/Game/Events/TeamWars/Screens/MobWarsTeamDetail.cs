/*
 * Shows one team's army, points, players and wins, mirrored for the left or right side. Init must
 * come first: it stores the team that ShowMembers and AnimatePoints look up later, and the points
 * from which a change is judged. Crown reveals the trophy, which is hidden when built.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>One side of the summary: the army, its points on the bar, and how many players and wins it has.</summary>
public sealed class MobWarsTeamDetail : Component
{
    /// <summary>
    /// Ordered from the largest down, because the search takes the first entry that fits. With
    /// millions first, 3e12 would be written in millions.
    /// </summary>
    private static readonly (decimal From, string UnitKey)[] s_Units =
    [
        (1e12m, NumberAbbreviation.TrillionsKey),
        (1e9m, NumberAbbreviation.BillionsKey),
        (1e6m, NumberAbbreviation.MillionsKey),
    ];

    /// <summary>
    /// To be set before Build, which places the trophy and aligns the points by it.
    /// </summary>
    public bool IsLeft;

    private MobWarsUiVisualTeam m_Army = null!;
    private Text m_Points = null!;
    private Chip m_Players = null!,
        m_Wins = null!;
    private Image m_Winner = null!;
    private ETeam m_Team;
    private long m_ShownPoints;

    public static string Abbreviate(long points, int decimals)
    {
        // Below a million nothing is found and the default tuple comes back with a null key, so
        // the number is written in full.
        var (from, unitKey) = Array.Find(s_Units, x => points >= x.From);
        // With one decimal, 2,345,678 becomes 2.3 and the unit for millions.
        decimal number = unitKey is null ? points : Math.Round(points / from, decimals);
        string unit = unitKey is null ? "" : Localization.GetTranslation(unitKey).Trim();
        // A number that is whole after rounding drops its decimals, so 2,000,000 gives 2 and not
        // 2.0.
        return $"{number.ToString(number % 1 == 0 ? "N0" : $"N{decimals}", Localization.Culture)} {unit}";
    }

    protected override void Build(Builder b) =>
        b.Size(520, 760)
            .Piece(out m_Army, pin: Align.Top)
            .Image(out m_Winner, "icons/trophy", i => i.Active = false, size: new(170), at: new(IsLeft ? 130 : -130, -10), pin: Align.Top)
            .Label(out m_Points, "heading", "", IsLeft ? Align.Left : Align.Right, size: new(392, 80), at: new(0, -572), pin: Align.Top)
            .Row(
                r => r.Chip(out m_Players, "icons/friends").Chip(out m_Wins, "icons/trophy"),
                gap: 28,
                size: new(500, 60),
                at: new(0, -690),
                pin: Align.Top
            );

    public void Init(ETeam team, UIData war)
    {
        m_Team = team;
        m_Army.Init(team, IsLeft);
        m_ShownPoints = war.GetTeamData(team).TotalPoints;
        m_Points.Value = Abbreviate(m_ShownPoints, 1);
        ShowMembers(war);
    }

    public void ShowMembers(UIData war)
    {
        var team = war.GetTeamData(m_Team);
        m_Players.Text = Localization.GetFormattedTranslation("MobWars_Team_Players", IconAmount.Format(team.TotalPlayers));
        m_Wins.Text = Localization.GetFormattedTranslation("MobWars_Team_Wins", IconAmount.Format(team.TotalWins));
    }

    public void AnimatePoints(UIData war)
    {
        long points = war.GetTeamData(m_Team).TotalPoints;
        // Unchanged points keep their text, and nothing moves.
        if (points == m_ShownPoints)
            return;
        m_ShownPoints = points;
        // Two decimals here, against one in Init, let smaller gains show: 2.3 million at first,
        // then 2.36 after a rise from 2,345,678 to 2,355,678.
        m_Points.TextTo(Abbreviate(points, 2), 0.1f, scramble: true);
    }

    public void Crown()
    {
        m_Winner.Active = true;
        m_Winner.PopUp();
    }
}
