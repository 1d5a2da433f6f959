/*
 * Looks up by how much a tier or a league tier multiplies costs and rewards. The indices count
 * from 0, and Validate uses the same lookups as the game, so lists of unequal length are compared
 * as they will be played.
 */
namespace Tumbrix.Events;

/// <summary>How a story level's cost and pay grow. Beyond the end of a list its last number holds.</summary>
public sealed class AmountsModifier : Asset
{
    public List<float> TierCostMultipliers = [1],
        TierRewardsMultipliers = [1],
        LeagueRewardsMultipliers = [1];

    public float TierCostMultiplier(int tier) => At(TierCostMultipliers, tier);

    public float TierRewardsMultiplier(int tier) => At(TierRewardsMultipliers, tier);

    public float LeagueRewardsMultiplier(int leagueTier) => At(LeagueRewardsMultipliers, leagueTier);

    public override IEnumerable<string> Validate()
    {
        if (TierCostMultipliers.Count == 0 || TierRewardsMultipliers.Count == 0 || LeagueRewardsMultipliers.Count == 0)
            yield return "each list needs a number";
        for (int tier = 1; tier < Math.Max(TierCostMultipliers.Count, TierRewardsMultipliers.Count); tier++)
        {
            // Compares reward per cost of two neighbouring tiers without dividing. Costs [1, 2]
            // and rewards [1, 1.5] give 1.5 * 1 < 1 * 2, so tier 2 is reported.
            if (TierRewardsMultiplier(tier) * TierCostMultiplier(tier - 1) < TierRewardsMultiplier(tier - 1) * TierCostMultiplier(tier))
                yield return $"tier {tier + 1} promises richer rewards, and pays less for what it costs than the one before";
        }
    }

    /// <summary>
    /// Needs at least one number, as Clamp throws when the maximum is -1.
    /// </summary>
    private static float At(List<float> list, int index) => list[Math.Clamp(index, 0, list.Count - 1)];
}
