/*
 * Describes one story level and works out what it costs, what it pays and how its round is set up.
 * Costs and rewards start from the base numbers here and are scaled by AmountsModifier, with tiers
 * counted from 0. GetLevelConfig packs the chunks, the environment and a tag for the battle, and
 * StoryLevelLauncher starts the round from it.
 */
using Tumbrix.Battle;
using Tumbrix.Progression;

namespace Tumbrix.Events;

public sealed class StoryLevelSettings : Asset
{
    public CardConfig EventChampion = null!;

    /// <summary>0: that of the player's own champion.</summary>
    public int ChampionLevel;

    /// <summary>
    /// Base prices, before the tier's multiplier: the first for a level not yet tried, the second
    /// for a further try.
    /// </summary>
    public int UnlockCost,
        ReplayCost;
    public List<ChunkLink> LevelChunks = [];
    public ZoningData? ZoningData;
    public Link<EnvironmentSettings> EnvironmentSettings;

    /// <summary>Told when the level is first won.</summary>
    public StoryConversationTrack Conversation = null!;

    public List<RewardDefinition> Rewards = [];
    public AmountsModifier AmountsModifier = new();

    /// <summary>Takes the place of blueprints for a card that the player can use already.</summary>
    public RewardDefinition BlueprintsFallbackDefinition = new();

    /// <summary>
    /// With an UnlockCost of 100, a ReplayCost of 40 and multipliers [1, 1.5], tier index 1 costs
    /// 150 at first and 60 for a replay.
    /// </summary>
    public int GetCost(int tier, bool replay) => Num.Round((replay ? ReplayCost : UnlockCost) * AmountsModifier.TierCostMultiplier(tier));

    public List<RewardDefinition> GetRewards(int tier, int leagueTier, IArmory armory)
    {
        // The two multiply each other: 1.5 for the tier and 2 for the league turn 100 coins into
        // 300.
        float multiplier = AmountsModifier.TierRewardsMultiplier(tier) * AmountsModifier.LeagueRewardsMultiplier(leagueTier);
        // The swap comes before the scaling, so a fallback of coins or stars grows with tier and
        // league as well.
        return Rewards.ConvertAll(reward => Modify(IsReplaced(reward, armory) ? BlueprintsFallbackDefinition : reward, multiplier));
    }

    public GameplayLevelConfig GetLevelConfig(int resources, int tier) =>
        new(
            LevelChunks,
            ZoningData,
            EnvironmentSettings.Load(),
            canRevive: true,
            canShowPowerUps: false,
            enhanceGates: false,
            resourcesCollection: false,
            supportWinStreak: false,
            GetLevelTag(resources, tier)
        );

    /// <summary>Tells the revive offer what a new try would cost, and the flow which match screen to show.</summary>
    public string GetLevelTag(int resources, int tier) =>
        $"ReviveCost:RevivePopup_Plaxium_description:{GetCost(tier, replay: true)},Resources:{resources},MathmakingScreen:Volkrons";

    public override IEnumerable<string> Validate()
    {
        if (EventChampion is null || Conversation is null || LevelChunks.Count == 0 || !EnvironmentSettings.IsSet)
            yield return "needs an EventChampion, a Conversation, LevelChunks and EnvironmentSettings";
        foreach (string problem in Rewards.SelectMany(reward => reward.Validate()))
            yield return problem;
    }

    /// <summary>
    /// A card that the armory does not return counts as not usable, so its blueprints stay. They
    /// also stay when the fallback has no reward type, since there is nothing to give instead.
    /// </summary>
    private bool IsReplaced(RewardDefinition reward, IArmory armory) =>
        reward.RewardTypeDef is BlueprintsDefinition blueprints
        && armory.GetCard(blueprints.CardId) is { IsUsable: true }
        && BlueprintsFallbackDefinition.RewardTypeDef is not null;

    /// <summary>
    /// Only coins and stars are scaled, and into a new definition, so the numbers in the asset stay
    /// as they are. Other rewards keep their amount.
    /// </summary>
    private static RewardDefinition Modify(RewardDefinition reward, float multiplier) =>
        reward.RewardTypeDef is CoinsRewardDefinition or StarsRewardDefinition
            ? new(reward.RewardTypeDef, Num.Round(reward.Amount * multiplier))
            : reward;
}
