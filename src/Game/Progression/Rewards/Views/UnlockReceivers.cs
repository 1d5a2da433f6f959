/*
 * At initialization, registers one receiver for features and one for items with the rewards
 * emitter. A reward that reaches a receiver opens a screen for that reward alone, and the
 * emitter's completion callback goes into the screen's properties.
 */
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>New features and items don't fly to a counter: each opens a screen of its own.</summary>
public sealed class UnlockReceivers(RewardsEmitter rewardsEmitter, UIFrame uiFrame) : IInitialize
{
    public void Initialize()
    {
        rewardsEmitter.AddListener(
            ERewardConfigType.UnlockFeature,
            new Receiver(
                (type, _, done) =>
                    uiFrame.Open<FeatureUnlockSequenceScreen>(new FeatureUnlockSequenceProperties([(UnlockFeatureRewardType)type], done))
            )
        );
        rewardsEmitter.AddListener(
            ERewardConfigType.UnlockItem,
            new Receiver((type, amount, done) => uiFrame.Open<ItemUnlockSequenceScreen>(new ItemUnlockSequenceProperties([new(type, amount)], done)))
        );
    }

    private sealed class Receiver(Action<RewardTypeDefinition, int, Action> open) : IRewardReceiver
    {
        /// <summary>
        /// Nothing flies, so the origin and the callback for single particles go unused. The whole
        /// amount is handed over in one call.
        /// </summary>
        public void ReceiveParticles(
            Vector3 origin,
            RewardTypeDefinition rewardTypeDefinition,
            int amount,
            Action<int>? onIndividualParticleDone,
            Action onAllParticlesDone
        ) => open(rewardTypeDefinition, amount, onAllParticlesDone);
    }
}
