namespace Tumbrix.Engine;

/// <summary>Moves a value over time. It begins at its next turn in the frame, after its delay, and reads the start value there.</summary>
public class Tween : Waitable
{
    // A sum of many frame times misses the end by this much.
    private const double Rounding = 1e-5;

    private readonly Change? m_Change;
    private readonly Thing? m_Owner;
    private readonly float m_Length;
    private Ease m_Ease;
    private double m_Delay,
        m_Time;
    private bool m_HasBegun,
        m_IsOver;
    internal int Turns;
    private Action? m_OnBegin,
        m_Then;

    private protected Tween(Thing? owner)
    {
        m_Owner = owner;
        Tweens.Add(this);
    }

    internal Tween(Change? change, float seconds, Thing? owner = null)
        : this(owner)
    {
        m_Change = change;
        m_Length = MathF.Max(seconds, 0);
    }

    // Making

    /// <summary>Without an owner only <see cref="Kill"/> ends it early.</summary>
    public static Tween Value(float from, float to, float seconds, Action<float> set, Thing? owner = null) =>
        new(new ValueChange(from, to, set), seconds, owner);

    public static Tween Later(float seconds, Action call, Thing? owner = null) => new Tween(null, seconds, owner).Then(call);

    /// <summary>For sequences: a call in its turn.</summary>
    public static Tween Call(Action call, Thing? owner = null) => Later(0, call, owner);

    /// <summary>For sequences: time in which nothing happens.</summary>
    public static Tween Pause(float seconds) => new(null, seconds);

    /// <summary>One after the other.</summary>
    public static Tween Sequence(params ReadOnlySpan<Tween> parts) => new TweenGroup(parts, isSequence: true);

    /// <summary>All at once; it ends with the last.</summary>
    public static Tween Together(params ReadOnlySpan<Tween> parts) => new TweenGroup(parts, isSequence: false);

    public Tween Ease(Ease ease)
    {
        m_Ease = ease;
        return this;
    }

    public Tween After(float seconds)
    {
        m_Delay = seconds;
        return this;
    }

    public Tween On(Clock clock)
    {
        Clock = clock;
        return this;
    }

    /// <summary>How often it runs; below 1 without end. With back, every second run leads from the end to the start.</summary>
    public Tween Loops(int times, bool back = false)
    {
        Runs = times;
        IsBackAndForth = back;
        return this;
    }

    public Tween OnBegin(Action call)
    {
        m_OnBegin += call;
        return this;
    }

    /// <summary>Called at the end; not after <see cref="Kill"/>, nor when the target is destroyed.</summary>
    public Tween Then(Action call)
    {
        m_Then += call;
        return this;
    }

    // Playing

    /// <summary>True from the start, through the delay, up to the end.</summary>
    public bool IsRunning => !m_IsOver;

    public override bool IsOver => m_IsOver;

    /// <summary>Leaves the value as it is and calls nothing.</summary>
    public virtual void Kill() => m_IsOver = true;

    /// <summary>Jumps to the end.</summary>
    public void Finish()
    {
        if (m_IsOver || IsOrphan)
            return;
        m_Delay = 0;
        BeginIfDue();
        if (m_IsOver)
            return;
        ToEnd();
        End();
    }

    internal Clock Clock { get; private set; }

    internal Thing? Target => m_Change?.Target;

    /// <summary>A group moves it, not the list of all tweens.</summary>
    internal bool IsPart { get; set; }

    private protected int Runs { get; private set; } = 1;

    private protected bool IsBackAndForth { get; private set; }

    /// <summary>A group runs it from its end to its start.</summary>
    private protected bool IsReversed { get; private set; }

    internal virtual bool IsOrphan => m_Owner is { Alive: false } || Target is { Alive: false };

    /// <summary>Gives the time left over when it ends, else -1.</summary>
    internal double Advance(double time)
    {
        if (m_IsOver)
            return time;
        if (IsOrphan)
        {
            Kill();
            return time;
        }
        if (m_Delay > 0)
        {
            m_Delay -= time;
            if (m_Delay > Rounding)
                return -1;
            time = Math.Max(-m_Delay, 0);
            m_Delay = 0;
        }
        BeginIfDue();
        if (m_IsOver)
            return time;
        double left = Play(time);
        if (m_IsOver)
            return time;
        if (left < 0)
            return -1;
        End();
        return left;
    }

    internal virtual bool Moves(Node node) => !m_IsOver && Target?.Node == node;

    internal virtual void Leave(Node node)
    {
        if (Target?.Node == node)
            Kill();
    }

    internal virtual void Rewind(bool reversed)
    {
        m_Time = 0;
        m_IsOver = false;
        IsReversed = reversed;
    }

    private protected virtual double Play(double time)
    {
        m_Time += time;
        int run = m_Length > 0 ? (int)((m_Time + Rounding) / m_Length) : int.MaxValue;
        if (run >= Runs && (Runs > 0 || m_Length == 0))
        {
            ToEnd();
            return Math.Max(m_Time - (double)m_Length * Runs, 0);
        }
        float part = (float)((m_Time - (double)run * m_Length) / m_Length);
        Set(IsBackAndForth && run % 2 == 1 ? 1 - part : part);
        return -1;
    }

    private protected virtual void ToEnd() => Set(IsBackAndForth && Runs > 0 && Runs % 2 == 0 ? 0 : 1);

    private void Set(float part)
    {
        if (m_Change is null)
            return;
        try
        {
            m_Change.Set(m_Ease.At(Num.Clamp01(IsReversed ? 1 - part : part)));
        }
        catch (Exception e)
        {
            Log.Exception(e, Target ?? m_Owner);
        }
    }

    private void BeginIfDue()
    {
        if (m_HasBegun)
            return;
        m_HasBegun = true;
        m_Change?.Begin();
        Call(m_OnBegin);
    }

    private void End()
    {
        m_IsOver = true;
        Call(m_Then);
    }

    private void Call(Action? calls)
    {
        if (calls is null)
            return;
        try
        {
            calls();
        }
        catch (Exception e)
        {
            Log.Exception(e, Target ?? m_Owner);
        }
    }
}
