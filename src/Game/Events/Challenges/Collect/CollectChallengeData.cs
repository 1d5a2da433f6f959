using Tumbrix.Data;

namespace Tumbrix.Events;

/// <summary>Things to collect in levels, one challenge after the other.</summary>
public sealed class CollectChallengeData : EventData
{
    /// <summary>How many this event has had.</summary>
    public int ChallengeNumber
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>None between two challenges.</summary>
    public ChallengeData? ChallengeData
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>What was collected and has not been counted for a challenge yet.</summary>
    public int CollectedResources
    {
        get;
        set => Change(ref field, value);
    }

    private (DateTime, int, int) Progress => (StartingTime, ChallengeNumber, CollectedResources + (ChallengeData?.CurrentAmount ?? 0));

    public override void InitFromDefaults()
    {
        EventId = 0;
        State = EventState.NoEvent;
        ChallengeNumber = 0;
        ChallengeData = null;
        CollectedResources = 0;
    }

    /// <summary>The later event counts, and of the same event the copy that has come further.</summary>
    public override void MergeWith(BaseData other)
    {
        if (other is not CollectChallengeData o || Progress.CompareTo(o.Progress) >= 0)
            return;
        TakeSchedule(o);
        ChallengeNumber = o.ChallengeNumber;
        ChallengeData = o.ChallengeData;
        CollectedResources = o.CollectedResources;
    }
}

public sealed class ChallengeData
{
    /// <summary>What the first challenge of the day asks for.</summary>
    public int BaseTarget;

    public int CurrentAmount,
        RewardAmount,
        TargetAmount;

    /// <summary>0 when the reward is no card.</summary>
    public int CardId;
}
