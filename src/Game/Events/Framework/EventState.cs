namespace Tumbrix.Events;

/// <summary>Where an event stands for the player. Saved as its number.</summary>
public enum EventState
{
    NoEvent = 0,
    AnticipationTime = 1,
    EventRunningWithoutPlayer = 2,
    PlayerInEvent = 3,
    ExistRewardNotClaimed = 4,
    MatchMaking = 5,
    Claimable = 6,
    Claimed = 7,
}
