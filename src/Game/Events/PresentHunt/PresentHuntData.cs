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

    /// <summary>Not yet spent.</summary>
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
        (EventId, State, StartingTime, EventDurationInHours) = (0, EventState.NoEvent, DateTime.MaxValue, 0);
        (HasPremium, Points, BoxIndex, TimeSkippedCount, IndexesOfSkippedPremiumRewards) = (false, 0, 0, 0, []);
        (HasSkipperRewardsPending, SkippedRewardTutorialShown, SlotClaimingTime, CurrentSlotWasOpened, FinalRewardUnlocked) = (
            false,
            false,
            DateTime.MaxValue,
            false,
            false
        );
    }

    public override void MergeWith(BaseData other)
    {
        if (other is not PresentHuntData o)
            return;
        if (o.StartingTime > StartingTime)
            TakeSchedule(o);
        BoxIndex = Math.Max(BoxIndex, o.BoxIndex);
        CurrentSlotWasOpened |= o.CurrentSlotWasOpened;
        // Whoever opened the box has paid for it.
        Points = CurrentSlotWasOpened ? Math.Min(Points, o.Points) : Math.Max(Points, o.Points);
        if (CurrentSlotWasOpened && o.SlotClaimingTime < SlotClaimingTime)
            SlotClaimingTime = o.SlotClaimingTime;
        TimeSkippedCount = Math.Max(TimeSkippedCount, o.TimeSkippedCount);
        HasPremium |= o.HasPremium;
        SkippedRewardTutorialShown |= o.SkippedRewardTutorialShown;
        HasSkipperRewardsPending |= o.HasSkipperRewardsPending;
        FinalRewardUnlocked |= o.FinalRewardUnlocked;
        if (IndexesOfSkippedPremiumRewards.Count == 0)
            IndexesOfSkippedPremiumRewards = o.IndexesOfSkippedPremiumRewards;
    }
}
