using Tumbrix.Progression;
using Tumbrix.Social;
using Tumbrix.UI;

namespace Tumbrix.Meta;

using Cost = JobCostDefinition.EType;

/// <summary>What a job is made of.</summary>
public sealed record JobParts(Building Building, JobConfig Config, JobData Data, JobTimeCycle Time, JobCosts Costs, JobRewards Rewards);

/// <summary>Work that is paid for, takes its time, and is then claimed. Each change is saved at once.</summary>
public abstract class Job
{
    private readonly JobParts m_Parts;

    protected Job(JobParts parts)
    {
        m_Parts = parts;
        parts.Time.Init(() => SetState(JobState.Completed));
    }

    public event Action? OnStarted;
    public event Action? OnClaimed;

    public EBuildingId BuildingId => m_Parts.Building.Id;
    public JobConfig Config => m_Parts.Config;
    public JobCosts JobCosts => m_Parts.Costs;

    public bool IsIdle => m_Parts.Data.State == JobState.Idle;
    public bool IsRunning => m_Parts.Data.State == JobState.Running;
    public bool IsCompleted => m_Parts.Data.State == JobState.Completed;

    /// <summary>0 to 1.</summary>
    public float Progress => Config.Time > 0 ? Num.Clamp01(1 - (float)GetRemainingTime().TotalSeconds / Config.Time) : 1;

    public string TotalTimeText => LocalizedRemainingTime.GetLocalizedTimeFromSeconds(Config.Time);

    public string JobTrackingType => $"{Config.TrackingType}_{BuildingId}";

    public TimeSpan GetRemainingTime() => m_Parts.Time.GetRemainingTime();

    public bool CheckIfCanDoJob() => IsIdle && JobCosts.CheckAllCosts();

    /// <summary>Who starts it has asked <see cref="CheckIfCanDoJob"/> before.</summary>
    public void Start(EGameLocation location)
    {
        JobCosts.RemoveCosts(location);
        m_Parts.Time.Start();
        SetState(JobState.Running);
        OnStarted?.Invoke();
    }

    public void Accelerate()
    {
        if (!IsRunning)
            return;
        m_Parts.Time.Accelerate();
        m_Parts.Building.SaveAndRefresh();
    }

    /// <summary>False when there is nothing to claim, or not any more.</summary>
    public bool Claim(EGameLocation location)
    {
        if (!IsCompleted)
            return false;
        SetState(JobState.Idle);
        m_Parts.Rewards.GiveRewards(location);
        OnClaimed?.Invoke();
        return true;
    }

    public void Deinit() => m_Parts.Time.Deinit();

    private void SetState(JobState state)
    {
        m_Parts.Data.State = state;
        m_Parts.Building.SaveAndRefresh();
    }
}

/// <summary>What a building makes of bricks.</summary>
public class BuildingJob(JobParts parts, IPlayerShields shields) : Job(parts)
{
    /// <summary>The player has no room for what it makes, though stars and experience still count.</summary>
    public bool IsInVain => Shields > 0 && LostShields >= Shields;

    /// <summary>Those of its shields for which the player has no room now.</summary>
    public int LostShields => Math.Max(0, Shields - Math.Max(0, shields.MaxShieldsCount - shields.SavedShieldsCount));

    public int BrickCost => Config.CostOf(Cost.Resources) ?? 0;

    private int Shields => Config.Rewards.FirstOrDefault(reward => reward.RewardDefinition?.RewardTypeDef is ShieldsRewardDefinition).Amount;

    public bool CanAffordBrickCost() => JobCosts.HaveCost(new(Cost.Resources, BrickCost));
}

/// <summary>A production that also takes copies of one card, which the player picks.</summary>
public sealed class CardsJob(JobParts parts, IPlayerShields shields, ArmoryManager armory) : BuildingJob(parts, shields)
{
    public int CardsCost => Config.CostOf(Cost.Cards) ?? 0;

    public int CoinsReward => Config.Rewards.FirstOrDefault(reward => reward.RewardDefinition?.RewardTypeDef is CoinsRewardDefinition).Amount;

    public bool CanAffordCardsCost() => armory.HasCardsAmount(CardsCost);

    public void SpendCards(CardData selectedCard, EGameLocation location) =>
        armory.RemoveCards(selectedCard, CardsCost, location, BuildingId.ToString());
}

/// <summary>The way to a building's next level.</summary>
public sealed class UpgradeJob(JobParts parts) : Job(parts)
{
    public int CoinsCost => Config.CostOf(Cost.Coins) ?? 0;

    public int TownHallLevelRequired => Config.CostOf(Cost.TownHallLevel) ?? 0;

    public int TownHallXpReward => Config.Rewards.FirstOrDefault(reward => reward.Type == JobRewardDefinition.EType.TownHallXp).Amount;

    public bool IsLockedByTownHall => !JobCosts.HaveCost(new(Cost.TownHallLevel, TownHallLevelRequired));
}
