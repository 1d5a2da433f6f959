namespace Tumbrix.Battle;

/// <summary>Where the whole game stands.</summary>
public enum GamePhase
{
    MAIN_MENU = 0,
    GAME = 1,
    SUCCESS = 2,
    FAILURE = 3,
    MATCHMAKING = 4,
    NONE = 5,
    PRE_FAILURE = 6,
}
