namespace Tumbrix.Core;

/// <summary>The colour names that a log line may carry.</summary>
public enum ELogColor
{
    Aqua,
    Black,
    Blue,
    Brown,
    Cyan,
    DarkBlue,
    Fuchsia,
    Green,
    Grey,
    LightBlue,
    Lime,
    Magenta,
    Maroon,
    Navy,
    Olive,
    Orange,
    Purple,
    Red,
    Silver,
    Teal,
    White,
    Yellow,
}
