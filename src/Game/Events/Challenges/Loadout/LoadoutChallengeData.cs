using Tumbrix.Data;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>A mission to be done with prescribed cards.</summary>
public sealed class LoadoutChallengeData : EventData
{
    public List<int> ChallengeCardsIdList
    {
        get;
        set => Change(ref field, value);
    } = [];
    public SerializableMission SerializableMission
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Stars for the mission.</summary>
    public int RewardAmount
    {
        get;
        set => Change(ref field, value);
    } = 1;

    /// <summary>Claimed in all events so far.</summary>
    public int ChallengeCount
    {
        get;
        set => Change(ref field, value);
    }

    public override void InitFromDefaults() => Take(new());

    /// <summary>The other copy wins whole.</summary>
    public override void MergeWith(BaseData other)
    {
        if (other is LoadoutChallengeData o)
            Take(o);
    }

    private void Take(LoadoutChallengeData o)
    {
        TakeSchedule(o);
        ChallengeCardsIdList = o.ChallengeCardsIdList;
        SerializableMission = o.SerializableMission;
        RewardAmount = o.RewardAmount;
        ChallengeCount = o.ChallengeCount;
    }
}
