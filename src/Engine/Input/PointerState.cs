namespace Tumbrix.Engine;

/// <summary>The first touch, or the mouse with its left button.</summary>
public readonly record struct PointerState(Vector2 Position, bool Held, bool Pressed, bool Released);
