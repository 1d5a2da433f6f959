namespace Tumbrix.Meta;

/// <summary>A screen that lies over the base while bricks go into it, whatever its form.</summary>
public interface IConstructionScreen
{
    /// <summary>Where events that count bricks put widgets of their own.</summary>
    Node WidgetsContainer { get; }
}
