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

    public override void InitFromDefaults() => (LastPlayedDay, Streak, TodayIsClaimed) = (DateTime.MinValue, 0, false);

    public override void MergeWith(BaseData other)
    {
        if (other is DailyBonusData o)
            (LastPlayedDay, Streak, TodayIsClaimed) = (o.LastPlayedDay, Math.Max(Streak, o.Streak), o.TodayIsClaimed);
    }
}
