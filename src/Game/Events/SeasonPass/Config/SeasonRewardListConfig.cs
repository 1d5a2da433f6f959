/*
 * Holds the ordered reward steps of a season and the tier to promote. With makes a changed copy
 * for remote numbers, and Validate checks that the steps are numbered without gaps and that their
 * rewards are valid.
 */
namespace Tumbrix.Events;

/// <summary>A season's track.</summary>
public sealed class SeasonRewardListConfig : Asset
{
    /// <summary>From tier 1 on.</summary>
    public List<SeasonStepDefinition> SeasonStepDefinitions = [];

    /// <summary>The reward with which the pass is advertised; none below 1.</summary>
    public int PromotedRewardTier = -1;
    public bool PromotedRewardIsPremium;

    /// <summary>
    /// Points [5, 8] on four tiers change the first two and leave the rest; surplus numbers are
    /// ignored. Unchanged steps are shared with this asset, not copied.
    /// </summary>
    public SeasonRewardListConfig With(int[] tierPoints, int promotedTier, bool isPromotedTierPremium) =>
        new()
        {
            SeasonStepDefinitions =
            [
                .. SeasonStepDefinitions.Select((step, i) => i < tierPoints.Length ? step with { Points = tierPoints[i] } : step),
            ],
            PromotedRewardTier = promotedTier,
            PromotedRewardIsPremium = isPromotedTierPremium,
        };

    public override IEnumerable<string> Validate()
    {
        if (SeasonStepDefinitions.Count == 0)
            yield return "has no steps";
        foreach (var (i, step) in SeasonStepDefinitions.Index())
        {
            // SeasonConfig finds a step by tier - 1, so Tier must match the position in the list.
            if (step.Tier != i + 1 || step.Points <= 0)
                yield return $"step {i + 1} needs this number as its Tier, and Points";
            foreach (string problem in (step.RewardDefinition?.Validate() ?? []).Concat(step.PremiumRewardDefinition?.Validate() ?? []))
                yield return $"tier {step.Tier}: {problem}";
        }
    }
}
