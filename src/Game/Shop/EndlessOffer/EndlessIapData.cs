using Tumbrix.Data;
using Tumbrix.Events;

namespace Tumbrix.Shop;

/// <summary>Saved as its number.</summary>
public enum EndlessIapVariantsType
{
    EndlessIap = 0,
    InfiniteBounty = 1,
}

/// <summary>How far the player is in this week's chain of offers.</summary>
public sealed class EndlessIapData : EventData
{
    /// <summary>The next step to claim.</summary>
    public int RewardIndex
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Two chains take turns.</summary>
    public EndlessIapVariantsType VariantsType
    {
        get;
        set => Change(ref field, value);
    }

    public override void InitFromDefaults()
    {
        EventId = 0;
        State = EventState.NoEvent;
        StartingTime = DateTime.MinValue;
        EventDurationInHours = 0;
        RewardIndex = 0;
    }

    public override void MergeWith(BaseData other)
    {
        // The steps of an earlier week say nothing of this one's chain.
        if (other is not EndlessIapData o || o.StartingTime < StartingTime)
            return;
        if (o.StartingTime == StartingTime)
        {
            RewardIndex = Math.Max(RewardIndex, o.RewardIndex);
            return;
        }
        TakeSchedule(o);
        RewardIndex = o.RewardIndex;
        VariantsType = o.VariantsType;
    }
}
