/*
 * Holds the schedule of an event, its id, state, start and length, for derived records to build
 * on. The setters report through Change, and TakeSchedule copies all four from another record.
 */
using Tumbrix.Data;

namespace Tumbrix.Events;

/// <summary>The record of an event with a schedule. Every change saves itself.</summary>
public abstract class EventData : BaseData, IEventData
{
    public long EventId
    {
        get;
        set => Change(ref field, value);
    }
    public EventState State
    {
        get;
        set => Change(ref field, value);
    }
    public DateTime StartingTime
    {
        get;
        set => Change(ref field, value);
    }
    public float EventDurationInHours
    {
        get;
        set
        {
            // A difference within SameDuration is dropped and the old value stays, so a tiny
            // deviation in the float does not count as a change.
            if (MathF.Abs(value - field) > IEventData.SameDuration)
                Change(ref field, value);
        }
    }

    /// <summary>
    /// Goes through the setters, so a length within SameDuration of the present one is not taken
    /// over.
    /// </summary>
    protected void TakeSchedule(EventData other)
    {
        EventId = other.EventId;
        State = other.State;
        StartingTime = other.StartingTime;
        EventDurationInHours = other.EventDurationInHours;
    }
}
