namespace Tumbrix.Events;

/// <summary>What every event with a schedule keeps in its record.</summary>
public interface IEventData
{
    /// <summary>Hours are worked out anew again and again: up to this difference they are the same.</summary>
    const float SameDuration = 0.01f;

    /// <summary>0 before there was one.</summary>
    long EventId { get; set; }

    EventState State { get; set; }
    DateTime StartingTime { get; set; }
    float EventDurationInHours { get; set; }
}
