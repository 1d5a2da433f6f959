/*
 * Shows one row per league, row 0 being the lowest, and a marker with the player's picture that
 * sits in the seat of one row. UpdateView fills the rows, adding those still lacking, and puts the
 * marker down without animation. RankUpSequence later carries the marker to another row and then
 * marks that row as the player's. It works on the rows in m_Items, so UpdateView has to run first:
 * with no rows, the clamp in Within throws.
 */
using Tumbrix.Events;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>All leagues, the highest on top, with the player's picture in his own.</summary>
public sealed class LeagueList : Component
{
    public float RankUpDuration = 1;

    [Inject]
    private ChampionsLeagueManager m_League = null!;

    [Inject]
    private ChampionsLeagueDefinitions m_Definitions = null!;

    [Inject]
    private IGodTierManager m_GodTier = null!;

    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    private readonly List<ChampionsLeagueWorldListItem> m_Items = [];
    private Scroll m_Scroll = null!;
    private Column m_Leagues = null!;
    private Portrait m_Marker = null!;

    // Reversed, so that the picture on its way up is drawn over the league that it leaves.
    protected override void Build(Builder b) =>
        b.Fill()
            .Flex(1, 1)
            .ScrollColumn(out m_Scroll, c => c.Column(out m_Leagues, l => l.Flex(), gap: 24, reverse: true))
            .Portrait(out m_Marker, 104);

    /// <summary>Without an index it shows where the player stands now. It needs the league's data.</summary>
    public void UpdateView(int? index = null)
    {
        var counts = m_League.GetCachedData()!.UsersPerLevel;
        // One row is shown even when the cached data counts no league at all.
        int leagues = Math.Max(counts.Count, 1);
        for (int i = 0; i < leagues; i++)
            Item(i).Init(m_Definitions.GetLeagueRankConfig(i), i < counts.Count ? counts[i] : null);
        if (m_GodTier.IsFeatureEnabled)
            Item(leagues).Init(m_Definitions.GodTierRankConfig, null);

        // The god tier's row follows the leagues: with 5 leagues they are rows 0 to 4 and it is
        // row 5. If that row was never made, Within brings 5 back to 4.
        int own = Within(index ?? (m_GodTier.IsUserParticipating ? leagues : m_League.PlayerLeagueTier));
        ShowOwn(own, seconds: 0);
        m_Marker.Show(m_Profiles.PlayerProfile.AvatarData);
        // Stopped before the move, or a running rank-up would go on shifting the anchor that is
        // reset below.
        m_Marker.StopTweens();
        m_Marker.SetParent(m_Items[own].Seat, keepWorld: false);
        m_Marker.Rect.Anchored = default;
        m_Scroll.FocusTo(m_Items[own]);
    }

    public IEnumerator<Wait> RankUpSequence(int newLeagueId)
    {
        int own = Within(newLeagueId);
        Sound.Post("leagueLift", this);
        // Keeping the world position leaves the picture where it is seen now, so the tween to the
        // seat's zero anchor starts from the old league.
        m_Marker.SetParent(m_Items[own].Seat, keepWorld: true);
        // The scroll runs beside the marker's tween for the same duration; only the tween is
        // waited for.
        Run(m_Scroll.FocusToWithAnimation(m_Items[own], RankUpDuration));
        yield return m_Marker.AnchorTo(default, RankUpDuration).Ease(Ease.InBack);
        Sound.Post("leagueLand", this);
        m_Marker.PunchScale(new(0.3f), 0.4f, 2, 0.5f);
        // Comes after the landing, so the new league stays locked while the picture is still on
        // its way.
        ShowOwn(own, seconds: 0.3f);
    }

    private int Within(int index) => Math.Clamp(index, 0, m_Items.Count - 1);

    private void ShowOwn(int own, float seconds)
    {
        // With own = 2 of four rows, 0 and 1 are open, 2 is the player's and 3 is locked.
        for (int i = 0; i < m_Items.Count; i++)
            m_Items[i].Show(isLocked: i > own, isOwn: i == own, m_League.TopPercentageOf(own), seconds);
    }

    private ChampionsLeagueWorldListItem Item(int index)
    {
        // Rows are added only at the end and reused later, so new indexes must be asked for in
        // ascending order, without a gap.
        if (index == m_Items.Count)
            m_Items.Add(Create<ChampionsLeagueWorldListItem>(m_Leagues));
        return m_Items[index];
    }
}
