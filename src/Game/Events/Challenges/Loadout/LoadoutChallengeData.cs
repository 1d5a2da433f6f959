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

    public override void InitFromDefaults() => TakeAll(new LoadoutChallengeData());

    /// <summary>The later day counts, and of the same day the copy that has claimed more. Two at the same mission are merged.</summary>
    public override void MergeWith(BaseData other)
    {
        if (other is not LoadoutChallengeData o)
            return;
        int order = (o.StartingTime, o.ChallengeCount).CompareTo((StartingTime, ChallengeCount));
        int count = Math.Max(ChallengeCount, o.ChallengeCount);
        if (order > 0)
            TakeAll(o);
        else if (order == 0 && ChallengeCardsIdList.SequenceEqual(o.ChallengeCardsIdList))
        {
            var mission = SerializableMission;
            mission.Merge(o.SerializableMission);
            SerializableMission = mission;
        }
        ChallengeCount = count;
    }
}
