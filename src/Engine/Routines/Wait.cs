namespace Tumbrix.Engine;

public enum Clock
{
    /// <summary>Game time, scaled.</summary>
    Game,

    /// <summary>Never scaled, never cut.</summary>
    Real,

    /// <summary>Advances with the physics steps.</summary>
    Step,
}

/// <summary>Something that a routine can wait for as it is.</summary>
public abstract class Waitable
{
    public abstract bool IsOver { get; }

    public static implicit operator Wait(Waitable? what) => what is null ? default : new(WaitKind.For, 0, Clock.Game, what);
}

internal enum WaitKind : byte
{
    Nothing,
    Frame,
    Step,
    EndOfFrame,
    Seconds,
    Until,
    For,
    Routine,
    Woken,
}

/// <summary>What a routine yields to say when it wants to go on.</summary>
public readonly struct Wait
{
    internal readonly WaitKind Kind;
    internal readonly Clock Clock;
    internal readonly float Length;
    internal readonly object? What;

    internal Wait(WaitKind kind, float length = 0, Clock clock = Clock.Game, object? what = null)
    {
        Kind = kind;
        Length = length;
        Clock = clock;
        What = what;
    }

    /// <summary>Until the routines' turn in the next frame.</summary>
    public static Wait Frame => new(WaitKind.Frame);

    /// <summary>Until after the next physics step.</summary>
    public static Wait Step => new(WaitKind.Step);

    public static Wait EndOfFrame => new(WaitKind.EndOfFrame);

    /// <summary>Until <see cref="Routine.Wake"/>. Work that comes again and again loops around this, and so allocates only once.</summary>
    public static Wait Woken => new(WaitKind.Woken);

    /// <summary>0 or less goes on at once.</summary>
    public static Wait Seconds(float seconds, Clock clock = Clock.Game) => new(WaitKind.Seconds, seconds, clock);

    /// <summary>Tested now, then once in each later frame.</summary>
    public static Wait Until(Func<bool> test) => new(WaitKind.Until, what: test);

    public static Wait For(IEnumerator<Wait>? steps) => steps is null ? default : new(WaitKind.Routine, what: steps);

    public static Wait For(Waitable? what) => what;

    public static Wait For(Task? task) => task is null ? default : new(WaitKind.For, what: new TaskWait(task));

    private sealed class TaskWait(Task task) : Waitable
    {
        public override bool IsOver
        {
            get
            {
                if (!task.IsCompleted)
                    return false;
                if (task.Exception is { } e)
                    Log.Exception(e.GetBaseException());
                return true;
            }
        }
    }
}
