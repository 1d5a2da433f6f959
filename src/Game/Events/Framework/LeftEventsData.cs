using Tumbrix.Data;

namespace Tumbrix.Events;

/// <summary>
/// The last events that the player was in, as he left them. One that was over or had not begun only by a wrong clock
/// goes on from there when the clock is right, and nothing of it is given twice.
/// </summary>
public sealed class LeftEventsData : BaseData
{
    private const int KeptOfEachKind = 4;

    public List<LeftEvent> Events = [];

    public void Keep(IEventData data)
    {
        string kind = data.GetType().Name;
        Events.RemoveAll(left => left.Kind == kind && left.StartingTime == data.StartingTime);
        Events.Add(
            new()
            {
                Kind = kind,
                StartingTime = data.StartingTime,
                DurationInHours = data.EventDurationInHours,
                Record = Json.Record.Write(data),
            }
        );
        Events = [.. Events.GroupBy(left => left.Kind).SelectMany(ofKind => ofKind.TakeLast(KeptOfEachKind))];
        Save();
    }

    public bool HasRunning<T>(DateTime now) => FindRunning<T>(now) is not null;

    /// <summary>None if the player has left no event of this kind that runs now.</summary>
    public T? TakeRunning<T>(DateTime now)
        where T : class, IEventData
    {
        if (FindRunning<T>(now) is not { } left)
            return null;
        Events.Remove(left);
        Save();
        return Json.Record.Read<T>(left.Record);
    }

    public override void InitFromDefaults() => Events = [];

    public override void MergeWith(BaseData other)
    {
        if (other is LeftEventsData o)
            Events.AddRange(o.Events.Where(left => !Events.Exists(own => own.Kind == left.Kind && own.StartingTime == left.StartingTime)));
    }

    /// <summary>Events ask in every frame, so it makes no garbage.</summary>
    private LeftEvent? FindRunning<T>(DateTime now)
    {
        foreach (var left in Events)
            if (left.Kind == typeof(T).Name && Occurrence.IsRunning(left.StartingTime, left.DurationInHours, now))
                return left;
        return null;
    }
}

public sealed class LeftEvent
{
    /// <summary>The class of its record.</summary>
    public string Kind = "";

    public DateTime StartingTime;
    public float DurationInHours;

    /// <summary>Its text.</summary>
    public string Record = "";
}
