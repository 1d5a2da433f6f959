using System.Globalization;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Events;

/// <summary>The boxes of the hunt, its grand prize and its pass.</summary>
public sealed class PresentHuntRewardsConfig : Asset
{
    private const int AmountColumns = 4,
        FirstAmountColumn = 3;

    public ProductConfig ProductConfig = null!;

    /// <summary>A table without a head. A line is a box: "Premium" or nothing, its points, its seconds, and four amounts.</summary>
    public string ConfigCSV = "";

    /// <summary>What the four amounts are amounts of.</summary>
    public List<RewardTypeDefinition> RewardsToGive = [],
        PremiumRewardsToGive = [];

    /// <summary>For coins and stars; beyond the list its last number holds.</summary>
    public List<float> LeagueMultipliers = [1];

    /// <summary>The grand prize comes with the box of this index.</summary>
    public int BoxRequiredForFinalReward;
    public RewardDefinition FinalReward = new();

    public int TimeToSkipInSeconds = 3600;

    /// <summary>The last seconds of a wait can be skipped without a video.</summary>
    public int TimeToFreeSkipInSecond = 300;

    /// <summary>The pass divides a new wait by this.</summary>
    public float PremiumTimeReduction = 2;

    private List<PresentHuntRewardConfig> Rows => field ??= ReadRows(Content.Text(ConfigCSV) ?? "");

    public static List<PresentHuntRewardConfig> ReadRows(string table) =>
        [
            .. from line in table.Split('\n')
            let fields = line.Split(',')
            where fields.Length >= FirstAmountColumn + AmountColumns
            let amounts = Array.ConvertAll(fields[FirstAmountColumn..(FirstAmountColumn + AmountColumns)], TryParseInt)
            select new PresentHuntRewardConfig(fields[0] == "Premium", TryParseInt(fields[1]), TryParseInt(fields[2]), amounts),
        ];

    /// <summary>None past the end of the track.</summary>
    public PresentHuntRewardConfig? GetRow(int index) => index >= 0 && index < Rows.Count ? Rows[index] : null;

    public PresentHuntRewardStep? GetRewardStepForIndex(int index, int leagueIndex)
    {
        if (GetRow(index) is not { } row)
            return null;
        float multiplier = LeagueMultipliers[Math.Clamp(leagueIndex, 0, LeagueMultipliers.Count - 1)];
        var rewards = (row.IsPremium ? PremiumRewardsToGive : RewardsToGive).Zip(row.RewardsAmounts, Reward);
        return new(index, row, [.. rewards.Where(reward => reward.Amount != 0)]);

        RewardDefinition Reward(RewardTypeDefinition type, int amount) =>
            new(type, type.RewardType is ERewardConfigType.Coins or ERewardConfigType.Stars ? Num.Round(amount * multiplier) : amount);
    }

    public IEnumerable<PresentHuntRewardStep> GetPremiumRewardSteps(int leagueIndex) =>
        Rows.Index().Where(row => row.Item.IsPremium).Select(row => GetRewardStepForIndex(row.Index, leagueIndex)!);

    public override IEnumerable<string> Validate()
    {
        if (ProductConfig is null || FinalReward.RewardTypeDef is null || LeagueMultipliers.Count == 0 || PremiumTimeReduction < 1)
            yield return "needs a ProductConfig, a FinalReward, LeagueMultipliers and a PremiumTimeReduction of 1 at least";
        if (RewardsToGive.Count != AmountColumns || PremiumRewardsToGive.Count != AmountColumns)
            yield return $"both lists of rewards have {AmountColumns} entries";
        if (GetRow(BoxRequiredForFinalReward) is not { IsPremium: false })
            yield return "the grand prize must come with a free box";
    }

    private static int TryParseInt(string text)
    {
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out int number))
            ZorvicLogger.LogError($"Cant parse {text} return zero");
        return number;
    }
}
