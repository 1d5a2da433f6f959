using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>How far a prepared player is in the hunt, if one runs. He has skipped its premium boxes.</summary>
public sealed class PresentHuntShare : PlayerShare
{
    public int BoxIndex,
        Points;

    [Inject]
    private IPresentHuntEvent m_Hunt = null!;

    [Inject]
    private PresentHuntData m_Data = null!;

    public override Task Give()
    {
        if (!m_Hunt.IsPlayerOnEvent)
            return Task.CompletedTask;
        m_Data.BoxIndex = BoxIndex;
        m_Data.Points = Points;
        m_Data.FinalRewardUnlocked = BoxIndex > m_Hunt.RewardsConfig!.BoxRequiredForFinalReward;
        m_Data.IndexesOfSkippedPremiumRewards = [.. m_Hunt.GetPremiumRewardSteps().Select(step => step.Step).Where(index => index < BoxIndex)];
        m_Data.HasSkipperRewardsPending = m_Data.SkippedRewardTutorialShown = m_Data.IndexesOfSkippedPremiumRewards.Count > 0;
        return Task.CompletedTask;
    }
}
