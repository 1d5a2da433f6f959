using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>A challenge as it stood at some moment, for whoever shows it later.</summary>
public sealed record ChallengeStand(ChallengeSettings Settings, int Number, RewardDefinition Reward, int Amount, int Target)
{
    public bool IsFull => Amount >= Target;
}

/// <summary>The collect challenge that the player is at. The same object serves for one after the other.</summary>
public sealed class Challenge(
    CollectChallengeData data,
    IPlayerStanding standing,
    ArmoryManager armory,
    RewardsManager rewards,
    CollectChallengeResourcesCollector collector
)
{
    public bool IsRunning { get; private set; }
    public ChallengeSettings Settings { get; private set; } = null!;
    public RewardDefinition Reward { get; private set; } = null!;

    /// <summary>1 for the first of the day.</summary>
    public int Number => data.ChallengeNumber;

    public int TargetAmount => data.ChallengeData?.TargetAmount ?? 0;
    public int CurrentAmount => data.ChallengeData?.CurrentAmount ?? 0;

    public ChallengeStand Stand => new(Settings, Number, Reward, CurrentAmount, TargetAmount);

    /// <summary>What it still lacks.</summary>
    public int PendingAmount => TargetAmount - CurrentAmount;

    /// <summary>Brought home from levels, and not yet counted.</summary>
    public int CollectedResources => data.CollectedResources;

    /// <summary>What was brought home completes it.</summary>
    public bool ExistPendingRewards => IsRunning && CollectedResources >= PendingAmount;

    /// <summary>Goes on with the one in the record, if there is one.</summary>
    public void StartChallenge(ChallengeSettings settings, int forcesSmallChallenges)
    {
        Settings = settings;
        var challenge = data.ChallengeData ??= Generate(forcesSmallChallenges);
        var copies = settings.RewardType is CardRewardType ? CopiesOf(challenge.CardId) : null;
        Reward = new(copies ?? settings.RewardType, challenge.RewardAmount);
        collector.Activate(challenge.BaseTarget, settings.Icon);
        IsRunning = true;
    }

    /// <summary>Counts so much of what was brought home, as far as it lasts.</summary>
    public void AddResources(int amount)
    {
        if (!IsRunning)
            return;
        int moved = Math.Min(CollectedResources, amount);
        collector.AddPendingAmount(-moved);
        data.ChallengeData!.CurrentAmount += moved;
        data.Save();
    }

    public void FinishChallenge()
    {
        IsRunning = false;
        data.ChallengeData = null;
        collector.DeActivate();
    }

    private ChallengeData Generate(int forcesSmallChallenges)
    {
        int before = data.ChallengeNumber++,
            league = standing.LeagueId;
        var size = before < forcesSmallChallenges ? EChallengeSize.Small : Rng.Pick(Enum.GetValues<EChallengeSize>());
        return new()
        {
            RewardAmount = Settings.GetReward(league, size),
            BaseTarget = Settings.GetTarget(league, size, 0),
            TargetAmount = Settings.GetTarget(league, size, before),
            CardId = Settings.RewardType is CardRewardType ? Rng.Pick(armory.GetUnlockedCards()).Id : 0,
        };
    }

    private CardRewardType? CopiesOf(int cardId) => rewards.Rewards.OfType<CardRewardType>().FirstOrDefault(type => type.CardConfig.Id == cardId);
}
