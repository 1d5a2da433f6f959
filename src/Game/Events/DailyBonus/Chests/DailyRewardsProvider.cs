using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Gives the contents of all chests at once, then shows them one after the other.</summary>
public sealed class DailyRewardsProvider(UIFrame frame, Chests chests) : BaseRewardProvider<DailyRewardDefinition>
{
    /// <summary>Each takes two taps: a larger amount is a mistake.</summary>
    private const int MostChests = 100;

    private readonly Queue<List<RewardDefinition>> m_ChestsLeft = [];

    protected override void GiveReward(
        DailyRewardDefinition typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    )
    {
        for (int i = 0; i < Math.Min(amount, MostChests); i++)
            m_ChestsLeft.Enqueue(chests.Give(typeDef.DailyReward, location));
        if (!frame.IsVisible<GoldChestOpeningSequencePopup>())
            OpenNextChest();
    }

    private void OpenNextChest()
    {
        if (m_ChestsLeft.TryDequeue(out var rewards))
            frame.Open<GoldChestOpeningSequencePopup>(ChestOpeningSequenceProperties.AlreadyGiven(rewards, OpenNextChest));
    }
}
