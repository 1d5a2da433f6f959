using Tumbrix.Progression;

namespace Tumbrix.Events;

public sealed class SeasonPremiumPassRewardProvider(ISeasonsManager seasons) : BaseRewardProvider<SeasonPassRewardDefinition>
{
    protected override void GiveReward(
        SeasonPassRewardDefinition typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    ) => seasons.UnlockPremiumSeason(location, extraParams);
}
