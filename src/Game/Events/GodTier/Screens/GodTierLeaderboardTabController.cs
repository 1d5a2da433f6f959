/*
 * Shows the running week's ranking inside the league's page. The owner calls Show when the data
 * changes; it fills the podium, the countdown, the member's weeks and a short list from one
 * reading of WeekProgress. Enabling and disabling matter as well, because the podium borrows the
 * head of the page around it and must give it back. A player who declined also gets a button to
 * join after all.
 */
using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The week's podium in the page's head; below it a member's weeks, and a few rows: his neighbours, or for one who watches those behind the podium.</summary>
public sealed class GodTierLeaderboardTabController : Component
{
    /// <summary>
    /// PlayerPosition counts from 1: the player is third of five rows when enough others stand
    /// around him.
    /// </summary>
    private const int MaxAmountOfPlayers = 5,
        PlayerPosition = 3;
    private const float FeetAboveRoom = Tabs.Height + 40;

    [Inject]
    private IGodTierManager m_GodTier = null!;

    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private GodTierPodiumController m_Podium = null!;
    private Button m_Join = null!;
    private GodTierWeeksRecap m_WeeksRecap = null!;
    private Text m_Empty = null!;
    private RankingList m_Leaderboard = null!;

    private FeaturePage Page => Above<FeaturePage>()!;

    /// <summary>Nobody who stands on the podium is listed again.</summary>
    public static List<BackendHttp.PlayerData> Neighbourhood(GodTierParticipantData data, int onPodium)
    {
        bool IsListed(BackendHttp.PlayerData player) => player.PositionInRanking > onPodium;
        // Needs AheadPlayers ordered from the best down, since the nearest are taken from the end.
        // Those on the podium are dropped first.
        var rows = data.AheadPlayers.Where(IsListed).TakeLast(PlayerPosition - 1).ToList();
        // Rows missing ahead are made up from behind. With three on the podium, place 10 gives 8,
        // 9, 10, 11, 12, and place 5 gives 4, 5, 6, 7, 8.
        int behind = MaxAmountOfPlayers - 1 - rows.Count;
        // A player on the podium gets no row of his own, so at most four rows follow, all from
        // behind.
        if (data.UserData is { } own && IsListed(own))
            rows.Add(own);
        return [.. rows, .. data.BehindPlayers.Where(IsListed).Take(behind)];
    }

    protected override void Build(Builder b) =>
        b.Fill()
            .Column(
                c =>
                    c.Use(out m_WeeksRecap)
                        .Button(out m_Join, "confirm", Localization.GetTranslation("GodTier_Join"), "icons/league-god")
                        .Label(out m_Empty, "note-light", "GodTier_Empty")
                        .List(out m_Leaderboard, x => x.SlotPrefab = new Template<PlayerRow>(row => row.HasEnd = false)),
                gap: FeatureFrame.Gap,
                align: Align.Top
            )
            .Piece(out m_Podium, at: new(0, GodTierPodiumController.Height + FeetAboveRoom), pin: Align.Top);

    protected override void OnCreate() => m_Join.OnClick(JoinEvent);

    protected override void OnEnable() => TakeHead(true);

    protected override void OnDisable()
    {
        // Undoes what OnEnable did, and the timer is blanked because it belongs to the page, not
        // to this tab.
        TakeHead(false);
        Page.Timer.Say("");
    }

    public void Show()
    {
        var week = m_GodTier.WeekProgress;
        // A week without data counts as an empty ranking: no steps on the podium and the note
        // instead of rows.
        var leaders = week?.TopData?.TopPlayers ?? [];
        m_Podium.Show(leaders, willAnimate: false);
        Page.Timer.CountDown(() => m_GodTier.WeekRemainingTime, m_GodTier.SyncIfNeeded);
        m_Join.Active = m_GodTier.UserDeclinedInvitation;
        m_WeeksRecap.Active = m_GodTier.IsUserParticipating;
        if (m_WeeksRecap.Active)
            m_WeeksRecap.Show(m_GodTier.WeekRecapDatas, m_GodTier.CurrentWeekIndex);

        // Null for one who watches and for a member without data; both then see the five places
        // behind the podium.
        var member = m_GodTier.IsUserParticipating ? week?.ParticipantData : null;
        var rows = member is null
            ? [.. leaders.Skip(GodTierPodiumController.TotalSlots).Take(MaxAmountOfPlayers)]
            : Neighbourhood(member, GodTierPodiumController.TotalSlots);
        m_Empty.Active = rows.Count == 0;
        // The focus falls on the player's own row. FindIndex gives -1 when he isn't listed, and
        // Max turns that into the first row.
        m_Leaderboard.Show(
            rows.Count,
            (row, i) => row.Show(rows[i].PositionInRanking, m_Profiles.ProfileOf(rows[i]), rows[i].Points),
            focus: Math.Max(0, rows.FindIndex(row => row == member?.UserData))
        );
    }

    /// <summary>The week's best stand where the page otherwise shows the league's badge.</summary>
    private void TakeHead(bool isTaken)
    {
        Page.Hero.Alpha = isTaken ? 0 : 1;
        // Looked up with inactive ones included, as the badge must be found again after it was
        // switched off.
        Page.Below<LeagueBadge>(inactive: true)!.Active = !isTaken;
    }

    private void JoinEvent()
    {
        if (m_GodTier.MustUpdateToJoinEvent)
        {
            m_Frame.Open<ForceUpdateToJoinEventPopup>();
            return;
        }
        m_GodTier.JoinWithRetry(true);
        // Hidden at once, without waiting for the reply. The next Show decides anew from
        // UserDeclinedInvitation.
        m_Join.Active = false;
    }
}
