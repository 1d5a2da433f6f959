namespace Tumbrix.Events;

/// <summary>Where the rivals of a race come from. They live in the record.</summary>
public interface IPiggyRaceParticipants
{
    /// <summary>The field of a race that begins.</summary>
    List<SerializedPiggyRaceParticipant> CreateData();

    /// <summary>Moves them on to now. True when anybody has moved.</summary>
    bool Update();
}
