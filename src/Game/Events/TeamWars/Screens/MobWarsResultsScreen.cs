/*
 * Shows the outcome of a finished war: the winner's name and crown, the team totals and the best
 * contributors. OnOpening draws the totals as last seen before it updates the data, and OnOpened
 * then moves them on to the newest. The button closes the screen and opens the rewards.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The finished war, all in its winner's colour. The only way on leads to the rewards.</summary>
public sealed class MobWarsResultsScreen : UIScreen
{
    [Inject]
    private MobWarsManager m_War = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private MobWarsGround m_Ground = null!;
    private MobWarsTeamsSummary m_TeamsSummary = null!;
    private MobWarsContributors m_Contributors = null!;
    private Text m_WinnerName = null!;
    private Button m_Continue = null!;
    private Particles m_Confetti = null!;

    protected override void Build(Builder b) =>
        b.WarPage(this, out m_Ground, c =>
            c.Use(out m_TeamsSummary)
                .Use(out m_Contributors)
                .WarTitle(out m_WinnerName, "")
                .Button(out m_Continue, "action", Localization.GetTranslation("Kit_Rewards"), "icons/chest", at: new(0, 44), pin: Align.Bottom)
                .Child("Confetti", f => f.At(0, 300).Particles(out m_Confetti, "fx/canvas-confetti", p => p.Stop()))
        );

    protected override void OnOpening()
    {
        var winner = m_War.GetWinnerTeam();
        m_Ground.Show(winner, winner);
        m_TeamsSummary.InitValues();
        // Follows InitValues, and picks the side by comparing with LeftTeam, since a team has no
        // fixed side.
        m_TeamsSummary.ShowWinner(isLeft: winner == m_War.LastSeenData.LeftTeam);
        m_War.UpdateLastSeenData();
        m_WinnerName.Value = Localization.GetFormattedTranslation(
            "MobWars_Results_Winner",
            Localization.GetTranslation(m_War.GetVisualDataForTeam(winner).NameKey)
        );
        m_Continue.OnClick(ShowRewards);
        m_Contributors.InitValues();
        m_War.MobWarsTracker.TrackEventImpression();
    }

    protected override void OnOpened()
    {
        m_War.LookAgain();
        m_Contributors.InitValues();
        m_TeamsSummary.UpdateValues();
        // The page is the same for both teams, but confetti and the winning sound are only for a
        // player whose team has won.
        if (!m_War.RewardsManager.HasTeamWon)
            return;
        m_Confetti.Play();
        Sound.Post("win", this);
    }

    private void ShowRewards()
    {
        // Both calls are made in one step, with no wait between them, because the sequence that
        // opened this screen goes on once neither it nor the reward screen is visible.
        UI_Close();
        m_Frame.Open<MobWarsRewardScreen>(new ScreenPropertiesBase(BackgroundVisibility.Hide));
    }
}
