namespace Tumbrix.Social;

/// <summary>The pace at which attacks and revenges are shown on the base, in seconds.</summary>
public sealed class ReceivedAttacksAnimationSequenceConfig : Asset
{
    public float DurationBeforeStartingFlagAnimations = 1.5f,
        DurationBetweenFlagAnimations = 1,
        DurationAfterFlagAnimations = 1,
        DurationAfterRevengeAnimation = 1;
    public float DelayBetweenFlagAnimationAndTooltip = 0.1f,
        DelayBetweenAttackTooltipAndEmoji = 0.1f,
        DelayBeforeAttackTooltipDisappearsForNonSuccessfulAttacks = 0.5f,
        DelayBeforeRevengedFlagAnimation = 1,
        DelayBetweenAttackTooltipHideAnimations = 0.1f;
}
