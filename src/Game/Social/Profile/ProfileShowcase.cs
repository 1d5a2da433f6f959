/*
 * Opens the player's own profile at the start, and offers buttons to open it again or to see a
 * rival's. The rival comes from the league standing around the player, so OpenRival packs that
 * list into the league data which the opponent's screen takes.
 */
using BackendHttp;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>The profile of the player, and that of the rival ahead of him.</summary>
[PlayerShowcase("profile", "day-14")]
public sealed class ProfileShowcase : Component
{
    [Inject]
    private UIFrame m_Frame = null!;

    [Inject]
    private ChampionsLeagueManager m_League = null!;

    protected override void Build(Builder b)
    {
        b.Fill()
            .Column(
                c =>
                {
                    c.Button(out var own, "neutral", "Own", size: new(400, 120)).Button(out var rival, "neutral", "Rival", size: new(400, 120));
                    c.Use<AchievementInfoButton>(x => x.Sections = [EAchievementSections.Seasons]);
                    own.OnClick(() => m_Frame.Open<ProfileScreen>());
                    rival.OnClick(OpenRival);
                },
                gap: 40
            );
    }

    protected override void OnStart() => m_Frame.Open<ProfileScreen>();

    private void OpenRival()
    {
        // The first in the list is taken as the rival and the rest as those behind him: of A, B
        // and C, A is shown, with B and C in BehindPlayers. The list must hold at least one
        // player.
        var players = m_League.GetOthersAroundPlayer(aheadCount: 1);
        var league = new TbxChampionsLeagueData
        {
            PlayerData = players[0],
            BehindPlayers = players[1..],
            LeagueId = m_League.PlayerLeagueTier,
        };
        m_Frame.Open<OpponentProfileScreen>(
            new OpponentProfileScreenProperties(new() { PlayerData = players[0], ChampionsLeagueData = league }, true)
        );
    }
}
