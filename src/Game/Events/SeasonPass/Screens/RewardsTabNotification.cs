using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Counts on the rewards tab what waits there, and points at it until the player has claimed something in this season.</summary>
public sealed class RewardsTabNotification : Component
{
    /// <summary>By so much the tooltip would cover the heading of the missions.</summary>
    public const float TooltipOverhang = 24;

    public Tab Tab = null!;

    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    private Node m_Tooltip = null!;

    public bool PointsAtTab => m_Tooltip.Active;

    protected override void Build(Builder b) =>
        b.Size(0, 0)
            .Pin(Align.Top)
            .At(-260, -SeasonsScreen.HeadHeight)
            .Child(out m_Tooltip, c =>
                c.Child("Tip", t => t.Size(34, 34).At(0, -6).Turn(new Vector3(0, 0, 45)).Panel("season-tooltip", p => p.Radius = 6))
                    .Child("Bubble", t =>
                        t.Size(440, 64).At(0, -36).Panel("season-tooltip").Label("caption", "Season_RewardsTooltip", size: new(410, 56))
                    )
            )
            .Clip("Beckon", 1.2f, k => k.Jump("Tooltip", 10).Loop());

    protected override void OnEnable() => Anim.Play("Beckon");

    public void RefreshNotification(bool isHidden)
    {
        bool hasStarsTier = m_SeasonsManager.PlayerSeasonPoints >= m_SeasonsManager.NextTierSeasonPoints;
        int waiting = isHidden ? 0 : m_SeasonsManager.GetPendingRewards() + (hasStarsTier ? 1 : 0);
        Tab.Badge.Show(waiting);
        m_Tooltip.Active = waiting > 0 && !m_SeasonsManager.SeasonSteps.Any(IsClaimed);
    }

    private bool IsClaimed(SeasonStepDefinition step) =>
        m_SeasonsManager.IsRewardClaimed(step.Tier, premium: false) || m_SeasonsManager.IsRewardClaimed(step.Tier, premium: true);
}
