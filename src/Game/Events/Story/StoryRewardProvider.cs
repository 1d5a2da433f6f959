/*
 * Turns a reward into a boost: the provider finds the running event by the reward's story id and
 * has it set a new end time.
 */
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>For some days a story's resource counts twice.</summary>
public sealed class StoryRewardDefinition : RewardTypeDefinition
{
    public string StoryId = "";

    public override ERewardConfigType RewardType => ERewardConfigType.None;
}

public sealed class StoryRewardProvider(StoryModeEventsManager stories) : BaseRewardProvider<StoryRewardDefinition>
{
    /// <summary>
    /// The amount plays no part, and a story that isn't running gets nothing.
    /// </summary>
    protected override void GiveReward(
        StoryRewardDefinition typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    ) => stories.GetEvent(typeDef.StoryId)?.SetDoubleResources();
}
