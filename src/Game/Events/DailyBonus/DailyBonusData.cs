using Tumbrix.Data;

namespace Tumbrix.Events;

/// <summary>The days on which the player came back.</summary>
public sealed class DailyBonusData : BaseData
{
    public DateTime LastPlayedDay
    {
        get;
        set => Change(ref field, value);
    }
    public int Streak
    {
        get;
        set => Change(ref field, value);
    }
    public bool TodayIsClaimed
    {
        get;
        set => Change(ref field, value);
    }

    public override void InitFromDefaults()
    {
        LastPlayedDay = DateTime.MinValue;
        Streak = 0;
        TodayIsClaimed = false;
    }

    /// <summary>The later day counts: an older copy must not bring back a chest that was opened here.</summary>
    public override void MergeWith(BaseData other)
    {
        if (other is not DailyBonusData o)
            return;
        Streak = Math.Max(Streak, o.Streak);
        if (o.LastPlayedDay.Date < LastPlayedDay.Date)
            return;
        TodayIsClaimed = o.TodayIsClaimed || TodayIsClaimed && o.LastPlayedDay.Date == LastPlayedDay.Date;
        LastPlayedDay = o.LastPlayedDay;
    }
}
