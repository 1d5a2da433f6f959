namespace Tumbrix.Engine;

/// <summary>Something on its way from a start to an end: what tweens and clips are made of.</summary>
internal abstract class Change(Thing? target)
{
    /// <summary>What is changed; its end ends the tween.</summary>
    public Thing? Target { get; } = target;

    /// <summary>Reads the start value, unless one was given.</summary>
    public virtual void Begin() { }

    /// <summary>0 is the start, 1 the end; an ease may go beyond them.</summary>
    public abstract void Set(float part);
}

/// <summary>Calls the game with the value.</summary>
internal sealed class ValueChange(float from, float to, Action<float> set) : Change(null)
{
    // The end is exact, whatever the rounding says.
    public override void Set(float part) => set(part == 1 ? to : from + (to - from) * part);
}
