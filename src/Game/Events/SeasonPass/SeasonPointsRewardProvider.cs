/*
 * Pays out a season points reward by adding its amount to the season; the location and other
 * details are not passed on.
 */
using Tumbrix.Progression;

namespace Tumbrix.Events;

public sealed class SeasonPointsRewardProvider(ISeasonsManager seasons) : BaseRewardProvider<SeasonPointsRewardDefinition>
{
    protected override void GiveReward(
        SeasonPointsRewardDefinition typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    ) => seasons.AddSeasonPoints(amount);
}
