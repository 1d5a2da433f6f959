using Tumbrix.Data;

namespace Tumbrix.Events;

/// <summary>Boxes to open, one after the other.</summary>
public sealed class PresentHuntData : EventData
{
    public PresentHuntData() => InitFromDefaults();

    public bool HasPremium
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The points that have not been spent yet.</summary>
    public int Points
    {
        get;
        set => Change(ref field, value);
    }

    public int BoxIndex
    {
        get;
        set => Change(ref field, value);
    }
    public int TimeSkippedCount
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Premium boxes that wait for the pass.</summary>
    public List<int> IndexesOfSkippedPremiumRewards
    {
        get;
        set => Change(ref field, value);
    } = [];

    public bool HasSkipperRewardsPending
    {
        get;
        set => Change(ref field, value);
    }
    public bool SkippedRewardTutorialShown
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>When the opened box can be claimed.</summary>
    public DateTime SlotClaimingTime
    {
        get;
        set => Change(ref field, value);
    }

    public bool CurrentSlotWasOpened
    {
        get;
        set => Change(ref field, value);
    }
    public bool FinalRewardUnlocked
    {
        get;
        set => Change(ref field, value);
    }

    public override void InitFromDefaults()
    {
        EventId = 0;
        State = EventState.NoEvent;
        StartingTime = DateTime.MaxValue;
        EventDurationInHours = 0;
        HasPremium = false;
        Points = 0;
        BoxIndex = 0;
        TimeSkippedCount = 0;
        IndexesOfSkippedPremiumRewards = [];
        HasSkipperRewardsPending = false;
        SkippedRewardTutorialShown = false;
        SlotClaimingTime = DateTime.MaxValue;
        CurrentSlotWasOpened = false;
        FinalRewardUnlocked = false;
    }

    /// <summary>
    /// Of two copies of the same hunt, value by value, the one that is further on counts. Of two hunts the later one stays: no box and no pass
    /// reaches into the next.
    /// </summary>
    public override void MergeWith(BaseData other)
    {
        if (other is not PresentHuntData o || StartOfJoinedHunt(o) < StartOfJoinedHunt(this))
            return;
        if (StartOfJoinedHunt(o) > StartOfJoinedHunt(this))
        {
            InitFromDefaults();
            TakeSchedule(o);
            Points = o.Points;
        }
        MergeProgress(o);
    }

    private static DateTime StartOfJoinedHunt(PresentHuntData data) =>
        data.State is EventState.PlayerInEvent or EventState.ExistRewardNotClaimed ? data.StartingTime : DateTime.MinValue;

    private void MergeProgress(PresentHuntData o)
    {
        BoxIndex = Math.Max(BoxIndex, o.BoxIndex);
        CurrentSlotWasOpened |= o.CurrentSlotWasOpened;
        // Whoever opened the box has paid for it.
        Points = CurrentSlotWasOpened ? Math.Min(Points, o.Points) : Math.Max(Points, o.Points);
        if (CurrentSlotWasOpened && o.SlotClaimingTime < SlotClaimingTime)
            SlotClaimingTime = o.SlotClaimingTime;
        TimeSkippedCount = Math.Max(TimeSkippedCount, o.TimeSkippedCount);
        HasPremium |= o.HasPremium;
        SkippedRewardTutorialShown |= o.SkippedRewardTutorialShown;
        FinalRewardUnlocked |= o.FinalRewardUnlocked;
        MergeStorage(o);
    }

    /// <summary>The copy that has skipped further knows the storage best. Boxes that either has taken out of it don't come back.</summary>
    private void MergeStorage(PresentHuntData o)
    {
        int ownLast = IndexesOfSkippedPremiumRewards.LastOrDefault(-1),
            otherLast = o.IndexesOfSkippedPremiumRewards.LastOrDefault(-1);
        if (otherLast < ownLast || otherLast == ownLast && o.HasSkipperRewardsPending)
            return;
        IndexesOfSkippedPremiumRewards = o.IndexesOfSkippedPremiumRewards;
        HasSkipperRewardsPending = o.HasSkipperRewardsPending;
    }
}
