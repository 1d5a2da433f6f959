/*
 * Fills a ranking list with the given entries in the order received, centres it on the focused
 * one, and lets suitable rivals be tapped for their profile.
 */
using Tumbrix.Social;
using Tumbrix.UI;
using Entry = BackendHttp.PlayerData;

namespace Tumbrix.Progression;

/// <summary>One player among his neighbours in his league. A tap on another tells more of him, where bases can be attacked.</summary>
public sealed class CurrentLeagueView : Component
{
    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    [Inject]
    private OpponentLookup m_Lookup = null!;

    private RankingList m_Ranking = null!;

    protected override void Build(Builder b) => b.Fill().Flex(1, 1).List(out m_Ranking);

    /// <summary>
    /// Without a focused entry no row is marked and the list is not scrolled; otherwise the entry
    /// should be one of the players, since its index is looked up there.
    /// </summary>
    public void Init(Entry? focused, List<Entry> players, bool showAttackButtons)
    {
        m_Ranking.Init(players.Count, (row, i) => Fill(row, players[i], players[i] == focused, showAttackButtons));
        if (focused is not null)
            m_Ranking.FocusTo(players.IndexOf(focused), EFocusType.Center);
    }

    private void Fill(PlayerRow row, Entry entry, bool isFocused, bool showAttackButton)
    {
        var profile = m_Profiles.ProfileOf(entry);
        row.Show(entry.PositionInRanking, profile, entry.Points);
        row.Name = profile.IsPlayer ? "OwnRow" : "RivalRow";
        // Red marks a focused row that belongs to somebody else.
        if (isFocused && !profile.IsPlayer)
            row.Plate.Style = "plate-red";
        // The focused row gets no tap, nor does a profile that the lookup cannot show.
        if (isFocused || !m_Lookup.CanShow(profile))
            return;
        row.OnClick(TellMore);
        if (showAttackButton)
            row.OnAction(TellMore);

        void TellMore() => m_Lookup.Show(profile, row.Portrait, showAttackButton);
    }
}
