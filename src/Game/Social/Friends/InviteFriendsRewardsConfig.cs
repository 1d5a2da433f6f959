using Tumbrix.Progression;

namespace Tumbrix.Social;

public sealed class InviteReward
{
    /// <summary>The number of friends who must have joined for this reward.</summary>
    public int Invite;
    public RewardDefinition Reward = new();
}

/// <summary>The rewards that are shown together, by rising count; the last one completes it.</summary>
public sealed class InviteMilestone
{
    public List<InviteReward> Rewards = [];

    public int Final => Rewards[^1].Invite;
}

public sealed class InviteFriendsRewardsConfig : Asset
{
    /// <summary>What a player gets for entering a friend's code.</summary>
    public RewardDefinition JoinReward = new();
    public List<InviteMilestone> Milestones = [];

    /// <summary>Where the game can be had: they follow the code in an invitation.</summary>
    public List<string> StoreLinks = [];

    /// <summary>For a player who has claimed up to so many friends. Past the last one, its step and its first reward repeat.</summary>
    public InviteMilestone GetMilestoneForInvites(int invites)
    {
        if (Milestones.Find(x => x.Final > invites) is { } next)
            return next;
        var last = Milestones[^1];
        return new() { Rewards = [new() { Invite = last.Final * (invites / last.Final + 1), Reward = last.Rewards[0].Reward }] };
    }

    public override IEnumerable<string> Validate()
    {
        var all = Milestones.SelectMany(x => x.Rewards).ToList();
        if (Milestones.Count == 0 || Milestones.Exists(x => x.Rewards.Count == 0) || all.Zip(all.Skip(1)).Any(x => x.First.Invite >= x.Second.Invite))
            yield return "needs milestones, each with rewards, by rising count";
        foreach (string problem in all.Select(x => x.Reward).Append(JoinReward).SelectMany(x => x.Validate()))
            yield return problem;
    }
}
