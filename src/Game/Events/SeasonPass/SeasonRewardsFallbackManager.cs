/*
 * Decides whether a tier's reward or its fallback applies. GetReward asks ShouldUseFallback, which
 * goes by the claim record first and by the state of the card in the armory otherwise.
 */
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>Puts something else in the place of a card, or of blueprints, that the player has no use for.</summary>
public sealed class SeasonRewardsFallbackManager(ArmoryManager armory, SeasonsData data)
{
    public RewardDefinition? GetReward(SeasonStepDefinition step, bool isPremium)
    {
        var reward = step.Side(isPremium);
        if (reward is null || !ShouldUseFallback(step, isPremium))
            return reward;
        if (reward.FallbackReward is { RewardTypeDef: not null } fallback)
            return fallback;
        Log.Error($"SeasonRewardsFallbackManager::GetReward - Using a fallback that is null on step {step.Tier} isPremium {isPremium}");
        // With no usable fallback the normal reward is still given, after an error in the log.
        return reward;
    }

    public bool ShouldUseFallback(SeasonStepDefinition step, bool isPremium)
    {
        // Once claimed, the record decides, because the claim itself may have unlocked the card
        // and would turn the answer round.
        if (data.IsRewardClaimed(step.Tier, isPremium))
            return data.WasRewardClaimedAsFallback(step.Tier, isPremium);
        return step.Side(isPremium)?.RewardTypeDef switch
        {
            UnlockCardRewardType unlock => armory.GetCard(unlock.CardConfig.Id) is not { IsHidden: false, IsLocked: true },
            BlueprintsDefinition blueprints => armory.GetCard(blueprints.CardId) is not { IsHidden: false, ShowBlueprint: true },
            _ => false,
        };
    }

    /// <summary>A card that was claimed must not be locked.</summary>
    public void FixClaimedRewardFromPrevVersions(SeasonStepDefinition step, bool isPremium)
    {
        if (!data.IsRewardClaimed(step.Tier, isPremium) || data.WasRewardClaimedAsFallback(step.Tier, isPremium))
            return;
        // Claims paid as a fallback were left out above, since they never promised the card.
        if (step.Side(isPremium)?.RewardTypeDef is UnlockCardRewardType unlock && armory.GetCard(unlock.CardConfig.Id) is { IsLocked: true } card)
            armory.DiscoverCard(card.Id, EGameLocation.season);
    }
}
