namespace Tumbrix.Engine;

/// <summary>Has a colour that tweens can move, on a canvas or in the world.</summary>
public interface IColored
{
    Rgba Color { get; set; }
}
