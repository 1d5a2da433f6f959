/*
 * Fills two scrolling lists with the top contributors of the left and right team, and a wide row
 * with the player himself. InitValues reads LastSeenData afresh, so the screens call it again
 * after they have asked the war for newer data.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The best of both teams side by side, and the player's own row below them.</summary>
public sealed class MobWarsContributors : Component
{
    [Inject]
    private MobWarsManager m_War = null!;

    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    private InfiniteScrollContent<MobWarsContributorSlot> m_Left = null!,
        m_Right = null!;
    private MobWarsContributorSlot m_Own = null!;

    protected override void Build(Builder b) =>
        b.Fill(new Edges(0, 234, 0, 966))
            .Label("section", "MobWars_TopPlayers", size: new(900, 66), pin: Align.Top)
            .Child("Left", c => c.Fill(new Edges(12, 148, 540, 70)).With(out m_Left, Describe))
            .Child("Right", c => c.Fill(new Edges(540, 148, 12, 70)).With(out m_Right, Describe))
            .Piece(out m_Own, x => x.IsWide = true, size: new(1008, 120), pin: Align.Bottom);

    public void InitValues()
    {
        var war = m_War.LastSeenData;
        Fill(m_Left, war, war.LeftTeam);
        Fill(m_Right, war, war.RightTeam);
        ShowPlayer(m_Own, war);
    }

    private static void Describe(InfiniteScrollContent<MobWarsContributorSlot> list)
    {
        list.ContentOffset = new(24, 14);
        list.SlotsSpacing = 20;
    }

    private void Fill(InfiniteScrollContent<MobWarsContributorSlot> list, UIData war, ETeam team)
    {
        var best = war.GetTeamData(team).TopContributors;
        // The callback holds on to the same list that gave the count, so its indices fit until the
        // next Fill.
        list.Init(best.Count, (slot, i) =>
        {
            // A player who is among the best is drawn from his local profile, rank and points, not
            // from the list's entry. His row there then agrees with the one at the bottom and has
            // the same plate.
            if (best[i].UserId == war.PlayerUserId)
                ShowPlayer(slot, war);
            else
                slot.Init(UserProfile.CreateFromPlayerData(best[i], false), best[i].PositionInRanking, best[i].Points, team);
        });
    }

    private void ShowPlayer(MobWarsContributorSlot slot, UIData war) =>
        slot.Init(m_Profiles.PlayerProfile, war.PlayerRank, war.PlayerPoints, ETeam.None);
}
