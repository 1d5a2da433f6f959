/*
 * Granting a reward of the PresentHunt type unlocks the hunt's premium through the event. Amount,
 * location, sub-placement and extra parameters play no part, so an amount of 3 still makes a
 * single call.
 */
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The hunt's pass: its premium boxes, and shorter waits.</summary>
public sealed class PresentHuntRewardDefinition : RewardTypeDefinition
{
    public override ERewardConfigType RewardType => ERewardConfigType.PresentHunt;
}

public sealed class PresentHuntRewardProvider(IPresentHuntEvent hunt) : BaseRewardProvider<PresentHuntRewardDefinition>
{
    protected override void GiveReward(
        PresentHuntRewardDefinition typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    ) => hunt.UnlockPresentHuntPremium();
}
