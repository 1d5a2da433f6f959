/*
 * Shows what each number of wins, each rank and the first place pay, and which of these the player
 * has reached. OnOpening decides by the war's state between preview and collecting, and fills the
 * table from the settings through AddRows and ShowChampion. In the collecting mode the button runs
 * CollectRewards, which plays the doubling, opens the summary and only then has MobWarsManager
 * pay. Both modes share the rows in m_Rows, whose order is also the order of the doubling effect.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The reward table: a preview while the war runs, the place to collect when it is over.</summary>
public sealed class MobWarsRewardScreen : UIScreen
{
    /// <summary>
    /// The pause after each row's effect, and once more after the last: three reached rows take 4 ×
    /// 0.2 = 0.8 seconds.
    /// </summary>
    private const float DoublingSeconds = 0.2f;

    [Inject]
    private MobWarsManager m_War = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private readonly List<MobWarsRewardsSlot> m_Rows = [];
    private FeaturePage m_Page = null!;
    private Column m_Wins = null!,
        m_Ranks = null!;
    private MobWarsRewardsSlot m_ChampionReward = null!,
        m_Doubling = null!;
    private Node m_Champion = null!;
    private Text m_ChampionTitle = null!;
    private Portrait m_ChampionPortrait = null!;
    private NameTag m_ChampionName = null!;
    private Button m_Collect = null!;

    private MobWarsRewardsManager Rewards => m_War.RewardsManager;

    protected override void Build(Builder b) =>
        b.FeaturePage(out m_Page, this, "war", "Kit_Rewards", headHeight: 540, body: c =>
            c.ScrollColumn(out _, BuildTable).Use(out m_Doubling).ActionButton(out m_Collect, "OK_Button")
        );

    protected override void OnOpening()
    {
        bool collects = m_War.State == EEventState.Finished;
        // When the war is over the page wears the winner's look, even if the player was on the
        // other team.
        var team = collects ? m_War.GetWinnerTeam() : m_War.LastSeenData.PlayerTeam;
        m_Page.SetLook(MobWarsGround.LookOf(team));
        m_Page.Hero.Sprite = m_War.GetVisualDataForTeam(team).Icon;
        // While rewards wait there is no close button, and OnBackKey goes by this same flag, so
        // the collect button is the way out.
        m_Page.CloseButton.Active = !collects;
        m_Page.Body.Pad = m_Page.Body.Pad with { Bottom = 48 };
        m_Collect.Parent!.Active = collects;
        m_Collect.Caption = Localization.GetTranslation(Rewards.GetUnlockedRewards().Count > 0 ? "Season_ClaimAll" : "OK_Button");
        m_Collect.OnClick(() => Run(CollectRewards()));

        var table = m_War.Settings.RewardsConfig;
        AddRows(table.WinRewards, m_Wins, "MobWars_Reward_WinDuels");
        AddRows(table.RankRewards, m_Ranks, "MobWars_Reward_ReachTop");
        ShowChampion(table.ChampionReward, collects);
        // This row only tells about the doubling and has no rewards of its own; it stays out of
        // m_Rows, so it gets no sticker.
        m_Doubling.SetRewards(Localization.GetTranslation("MobWars_Reward_Double"), [], Rewards.HasTeamWon, arrow: false);
    }

    /// <summary>Escape leaves the preview, but not rewards that wait.</summary>
    protected internal override void OnBackKey()
    {
        if (m_Page.CloseButton.Active)
            UI_Close();
    }

    private void BuildTable(Builder b) =>
        b.Heading("MobWars_Reward_Duels")
            .Column(out m_Wins, c => c.Flex(), gap: FeatureFrame.Gap)
            .Heading("MobWars_Reward_Rank")
            .Column(out m_Ranks, c => c.Flex(), gap: FeatureFrame.Gap)
            .Use(out m_ChampionReward)
            .Child(out m_Champion, c =>
                c.Strip(Align.Top, 150)
                    .Panel("plate-gold")
                    .Row(
                        r => r.Label(out m_ChampionTitle, "paper-heading", "").Portrait(out m_ChampionPortrait, 96).Use(out m_ChampionName),
                        gap: 26,
                        pad: new Edges(26, 10, 26, 0)
                    )
            );

    private void AddRows(List<MobWarsReward> rows, Column root, string conditionKey)
    {
        foreach (var row in rows)
        {
            string condition = Localization.GetFormattedTranslation(conditionKey, NumberAbbreviation.Abbreviate(row.Condition, 0, 10));
            m_Rows.Add(Create<MobWarsRewardsSlot>(root));
            // The arrow leads on to the next row, so the last row of a list goes without.
            m_Rows[^1].SetRewards(condition, row.Rewards, Rewards.IsRewardUnlock(row), arrow: row != rows[^1]);
        }
    }

    private void ShowChampion(MobWarsReward row, bool collects)
    {
        // Reaching the champion's condition is what makes the player the champion here; his id is
        // not compared with the best contributor's.
        bool isPlayer = Rewards.IsRewardUnlock(row);
        m_ChampionReward.SetRewards(Localization.GetTranslation("MobWars_Reward_BeChamp"), row.Rewards, isPlayer, arrow: false);
        m_Rows.Add(m_ChampionReward);
        var seen = m_War.LastSeenData;
        // Takes the first contributor of the player's own team, relying on the list being in order
        // of rank. In the preview, or with an empty list, the strip with the champion is hidden.
        var best = collects ? seen.GetTeamData(seen.PlayerTeam).TopContributors.FirstOrDefault() : null;
        m_Champion.Active = best is not null;
        if (best is null)
            return;
        var champion = UserProfile.CreateFromPlayerData(best, isPlayer);
        m_ChampionTitle.Value = Localization.GetTranslation(isPlayer ? "MobWars_Reward_YouAreChamp" : "MobWars_Reward_ChampIs");
        m_ChampionPortrait.Show(champion.AvatarData);
        m_ChampionName.Show(champion);
    }

    private IEnumerator<Wait> CollectRewards()
    {
        // The effects take several frames, and a second tap meanwhile would start this routine
        // again.
        m_Collect.Interactable = false;
        var rewards = Rewards.GetUnlockedRewards();
        if (rewards.Count > 0 && Rewards.HasTeamWon)
        {
            foreach (var row in m_Rows.Where(row => row.IsUnlock))
            {
                row.ShowX2Effect();
                yield return Wait.Seconds(DoublingSeconds);
            }
            yield return Wait.Seconds(DoublingSeconds);
        }
        // With nothing won there is no summary to show and the screen closes at once; otherwise
        // the popup gets UI_Close to call.
        if (rewards.Count > 0)
            m_Frame.Open<MobWarsRewardsSummaryPopup>(new MobWarsRewardsSummaryProperties(rewards, UI_Close));
        else
            UI_Close();
        // Runs also without rewards, because it marks the war as collected and tells the server.
        m_War.CollectRewards();
    }
}
