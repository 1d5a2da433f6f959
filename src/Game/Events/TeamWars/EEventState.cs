namespace Tumbrix.Events;

public enum EEventState
{
    NoEvent = 0,
    WaitingForStart = 1,
    NoJoined = 2,
    Joined = 3,

    /// <summary>Its rewards wait.</summary>
    Finished = 4,

    Collected = 5,

    /// <summary>Its time is up; the server's result isn't here yet.</summary>
    WaitForFinish = 6,
}
