/*
 * Closes a finished season. Opening draws the track at the player's final tier, then Refresh
 * decides which buttons to show; it runs again after the pass is bought, since that can make
 * premium rewards claimable. Both ways out, Claim and Continue, go through ClaimRewards, which
 * makes the manager give what is left and schedule the next season, and then shows a summary if
 * there was anything.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;
using static Tumbrix.Events.SeasonsTemplateSpawner.TemplateType;

namespace Tumbrix.Events;

/// <summary>The season is over: how far the player came, a last chance for the pass, and what he has not claimed.</summary>
public sealed class PostSeasonsScreen : UIScreen
{
    private const string SubtitleKey = "Season_Step_Count";
    private const float HeadHeight = 520;

    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    [Inject]
    private UIFrame m_UiFrame = null!;

    private FeaturePage m_Page = null!;
    private Text m_Subtitle = null!;
    private SeasonRewardProgress m_Progress = null!;
    private Button m_Claim = null!,
        m_Continue = null!,
        m_BuyPass = null!;

    protected override void Build(Builder b)
    {
        b.FeaturePage(out m_Page, this, "season", "", BuildBody, HeadHeight, head: h =>
                h.Ornament(SeasonPassBackground)
                    .Label(out m_Subtitle, "income", "", Align.Left, size: new(560, 100), at: new(FeatureFrame.Margin, -370), pin: Align.TopLeft)
            )
            .With<SeasonsLookSelector>();
        m_Page.PutHeroAside();
        // No plain close: leaving without ClaimRewards would skip the step that schedules the next
        // season.
        m_Page.CloseButton.Active = false;
    }

    private void BuildBody(Builder b) =>
        b.Use(out m_Progress, x => x.FootRoom = FeatureFrame.Gap)
            .Line(
                170,
                r =>
                    r.Button(out m_BuyPass, "season-pass", Localization.GetTranslation("Season_GetPass"), "icons/season-pass", size: new(560, 136))
                        .Button(out m_Claim, "confirm", Localization.GetTranslation("Kit_Claim"), size: new(400, 136))
                        .Button(out m_Continue, caption: Localization.GetTranslation("Season_Finish"), size: new(400, 136)),
                align: Align.Bottom
            );

    protected override void OnCreated()
    {
        m_Claim.OnClick(ClaimRewards);
        // Continue takes the same path with nothing to claim, because the next season still has to
        // be scheduled.
        m_Continue.OnClick(ClaimRewards);
        m_BuyPass.OnClick(() =>
            m_UiFrame.Open<SeasonPassProductPopup>(new SeasonPassProductPopupProperties(showNoAds: false, isEarlyAccess: false, Refresh))
        );
    }

    protected override void OnOpening()
    {
        m_Page.Timer.Say(Localization.GetTranslation("Season_Over"));
        m_Subtitle.Value = Localization.GetFormattedTranslation(SubtitleKey, m_SeasonsManager.CurrentRewardTier);
        // The track must exist before Refresh updates its rewards and before the indicator and the
        // scroll position can be set to its current step.
        m_Progress.CreateRewardProgress(null, m_SeasonsManager.CurrentRewardTier, m_SeasonsManager.PlayerSeasonPoints, withStarMachine: false);
        Refresh();
        m_Progress.SetProgressIndicator(m_Progress.CurrentStep);
        m_Progress.Scroll.FocusTo(m_Progress.CurrentStep);
    }

    private void Refresh()
    {
        m_Progress.RefreshRewards();
        // Exactly one of Claim and Continue is visible, depending on whether at least one reward
        // is pending.
        m_Claim.Active = m_SeasonsManager.GetPendingRewards() > 0;
        m_Continue.Active = !m_Claim.Active;
        // At tier 0 the pass would bring nothing from this season, so it is not offered.
        m_BuyPass.Active = !m_SeasonsManager.HasPremium && m_SeasonsManager.CurrentRewardTier > 0;
    }

    private void ClaimRewards()
    {
        // Read before claiming, because afterwards these rewards no longer count as unclaimed and
        // the summary would have nothing to list.
        var rewards = m_SeasonsManager.GetUnclaimedRewards();
        m_SeasonsManager.ClaimUnClaimedRewards();
        // From here on the track and the pass would be the next season's.
        m_Page.Body.Active = false;
        // With no rewards the screen closes directly; otherwise the summary receives UI_Close as
        // its callback, so this screen stays beneath it until then.
        if (rewards.Count == 0)
            UI_Close();
        else
            m_UiFrame.Open<RewardsSummaryPopup>(new RewardsSummaryProperties(Localization.GetTranslation("Kit_Rewards"), rewards, UI_Close));
    }
}
