using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>Gives developers any reward, with a button for each that somebody can give.</summary>
public sealed class RewardsCheats(RewardsManager rewards, UIFrame frame) : IOptionSource
{
    private const string Category = "Rewards";

    private int m_Amount = 10;

    public IEnumerable<DebugOption> Options =>
        [
            new("Amount", typeof(int), () => m_Amount, value => m_Amount = (int)value!, Category, Priority: 1),
            DebugOption.Button("GiveEverything", GiveEverything, Category, priority: 1),
            DebugOption.Button("ShowSummary", ShowSummary, Category, priority: 1),
            .. rewards.Rewards.Where(rewards.CanGive).Select(type => DebugOption.Button(type.Name, () => Give(type), Category)),
        ];

    /// <summary>Without chests and packs, each of which would wait for its taps. The club has a page of its own.</summary>
    private IEnumerable<RewardTypeDefinition> AllAtOnce =>
        rewards.Rewards.Where(type =>
            rewards.CanGive(type)
            && type.RewardType
                is not (ERewardConfigType.DailyReward or ERewardConfigType.Chest or ERewardConfigType.CardsPack or ERewardConfigType.Vip)
        );

    public void GiveEverything()
    {
        foreach (var type in AllAtOnce)
            Give(type);
    }

    /// <summary>The popup, with one of each kind that flies.</summary>
    public void ShowSummary()
    {
        List<RewardDefinition> given =
        [
            .. AllAtOnce
                .Where(type => type is not (UnlockItemRewardType or UnlockFeatureRewardType or NoAdsRewardTypeDefinition))
                .DistinctBy(type => type.RewardType)
                .Select(type => new RewardDefinition(type, m_Amount)),
        ];
        foreach (var reward in given)
            rewards.GiveReward(reward, EGameLocation.cheating);
        frame.Open<RewardsSummaryPopup>(new RewardsSummaryProperties("", given, null));
    }

    private void Give(RewardTypeDefinition type) => rewards.GiveReward(new(type, m_Amount), EGameLocation.cheating);
}
