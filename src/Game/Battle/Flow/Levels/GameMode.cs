namespace Tumbrix.Battle;

/// <summary>A level has exactly one of these; the flags let a caller ask for several at once.</summary>
[Flags]
public enum GameMode
{
    None = 0,
    Normal = 1,
    MultiFaction = 2,
    Bonus = 4,
    Boss = 8,
    AI = 16,
    CastleRaid = 32,
}
