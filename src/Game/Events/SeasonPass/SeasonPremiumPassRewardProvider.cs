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

    /// <summary>No offer may sell the pass to a player who has it, or while there are no seasons.</summary>
    protected override bool IsOwned(SeasonPassRewardDefinition typeDef) => seasons.HasPremium || !seasons.IsFeatureEnabled;
}
