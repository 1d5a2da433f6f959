using Tumbrix.Progression;

namespace Tumbrix.Events;

public sealed class MobWarsRewardsConfig
{
    public List<MobWarsReward> WinRewards = [],
        RankRewards = [];
    public MobWarsReward ChampionReward = new();

    public IEnumerable<MobWarsReward> Rows => [.. WinRewards, .. RankRewards, ChampionReward];
}

public sealed class MobWarsReward
{
    public enum EType
    {
        Win = 0,
        Rank = 1,
    }

    public EType Type;

    /// <summary>The duels to win, or the worst place in the team that still counts.</summary>
    public int Condition;
    public List<RewardDefinition> Rewards = [];
}
