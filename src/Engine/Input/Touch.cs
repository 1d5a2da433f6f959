namespace Tumbrix.Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Still,
    Ended,
}

/// <summary>A finger on the screen, in window pixels. The mouse is touch 0 while its left button is down.</summary>
public readonly record struct Touch(int Id, Vector2 Position, TouchPhase Phase);
