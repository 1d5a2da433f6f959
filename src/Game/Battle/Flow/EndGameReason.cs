namespace Tumbrix.Battle;

/// <summary>How a level ended.</summary>
public enum EndGameReason
{
    /// <summary>Left with the home button; also before there is any result.</summary>
    GoHome = 0,
    Success = 1,
    Fail = 2,
}
