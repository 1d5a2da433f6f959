/*
 * Runs an iterator of waits from one pause to the next. Begin and Wake call Advance directly, and
 * Poll does so once the present wait is due. Advance moves the steps on until they yield a wait
 * that takes time, then hands the routine to Routines, except for Woken, which only Wake ends. A
 * routine that waits for another is linked to it through m_Outer, and End follows that link to
 * carry on the waiting one in the same call.
 */
namespace Tumbrix.Engine;

/// <summary>Steps that span frames. It belongs to a component and stops when its node becomes inactive.</summary>
public sealed class Routine : Waitable
{
    private const int MostWaitsAtOnce = 10_000;

    /// <summary>What starting on an inactive node gives.</summary>
    internal static readonly Routine Ended = new();

    /// <summary>
    /// Null only for Ended, which never runs and so never reaches the code that needs an owner.
    /// </summary>
    private readonly Component? m_Owner;
    private IEnumerator<Wait>? m_Steps;
    private Routine? m_Outer,
        m_Inner;
    private Wait m_Wait;
    private double m_Until;
    private long m_SinceFrame,
        m_SincePass;
    private bool m_IsInside,
        m_StopAsked;

    private Routine() { }

    internal Routine(Component owner) => m_Owner = owner;

    public bool IsRunning { get; private set; }

    public override bool IsOver => !IsRunning;

    internal bool IsAsleep => IsRunning && !m_IsInside && m_Wait.Kind == WaitKind.Woken;

    internal bool HasTicket { get; set; }

    /// <summary>Over, and free for other steps.</summary>
    internal bool IsIdle => !IsRunning && !HasTicket;

    /// <summary>
    /// The first steps run inside this call, so the routine may already be over when it returns.
    /// </summary>
    internal void Begin(IEnumerator<Wait> steps)
    {
        m_Steps = steps;
        m_Outer = null;
        m_StopAsked = false;
        IsRunning = true;
        Advance();
    }

    /// <summary>Goes on at once from <see cref="Wait.Woken"/>. False if it is busy or over.</summary>
    public bool Wake()
    {
        if (!IsAsleep)
            return false;
        Advance();
        return true;
    }

    /// <summary>Stopping disposes the steps and the routines they wait for: what must not be lost belongs in their finally.</summary>
    public void Stop()
    {
        if (!IsRunning)
            return;
        if (m_IsInside)
        {
            // The steps are in the middle of MoveNext; Advance ends them as soon as it has control
            // again.
            m_StopAsked = true;
            return;
        }
        End();
    }

    /// <summary>Goes on if what it waits for has come.</summary>
    internal void Poll(WaitKind phase)
    {
        if (!IsRunning || m_IsInside)
            return;
        // Step and EndOfFrame need their own phase and a later pass. The others are looked at only
        // in the Frame phase of a later frame. A wait for an inner routine is never due here: the
        // inner one's End continues it.
        bool due = m_Wait.Kind switch
        {
            WaitKind.Step or WaitKind.EndOfFrame => m_Wait.Kind == phase && Routines.Pass > m_SincePass,
            _ when phase != WaitKind.Frame || Time.Frame <= m_SinceFrame => false,
            WaitKind.Frame => true,
            WaitKind.Seconds => Time.At(m_Wait.Clock) >= m_Until - 1e-6,
            WaitKind.Until => Test((Func<bool>)m_Wait.What!),
            WaitKind.For => ((Waitable)m_Wait.What!).IsOver,
            _ => false,
        };
        if (due)
            Advance();
    }

    private void Advance()
    {
        for (int i = 0; i < MostWaitsAtOnce; i++)
        {
            bool more;
            m_IsInside = true;
            try
            {
                more = m_Steps!.MoveNext();
            }
            catch (Exception e)
            {
                // A failure ends the routine like a normal finish, so whoever waits for it still
                // goes on.
                Log.Exception(e, m_Owner);
                more = false;
            }
            m_IsInside = false;
            if (!more || m_StopAsked)
            {
                End();
                return;
            }
            m_Wait = m_Steps!.Current;
            m_SinceFrame = Time.Frame;
            m_SincePass = Routines.Pass;
            if (IsAsleep)
                return;
            if (!GoesOnAtOnce())
            {
                Routines.Add(this);
                return;
            }
        }
        // Steps that yield only finished waits would hang the game; after 10,000 they are made to
        // wait a frame.
        Log.Error($"A routine of {m_Owner} waited {MostWaitsAtOnce} times without a frame between.", m_Owner);
        m_Wait = Wait.Frame;
        Routines.Add(this);
    }

    private bool GoesOnAtOnce()
    {
        switch (m_Wait.Kind)
        {
            case WaitKind.Nothing:
                return true;
            case WaitKind.Seconds:
                // Waiting 0.5 from time 2 gives 2.5; Poll accepts 2.499999, so rounding costs no
                // extra frame.
                m_Until = Time.At(m_Wait.Clock) + m_Wait.Length;
                return m_Wait.Length <= 0;
            case WaitKind.Until:
                return Test((Func<bool>)m_Wait.What!);
            case WaitKind.Routine:
                m_Inner = new Routine(m_Owner!);
                m_Inner.Begin((IEnumerator<Wait>)m_Wait.What!);
                if (!m_Inner.IsRunning)
                {
                    m_Inner = null;
                    return true;
                }
                // Linked only after Begin: an inner routine that finishes at once lets the loop in
                // Advance go on instead of calling Advance again from its End.
                m_Inner.m_Outer = this;
                return false;
            case WaitKind.For when m_Wait.What is Routine other:
                if (!other.IsRunning)
                    return true;
                // There is room for one waiter. Further ones find out through Poll, in a later
                // frame.
                if (other.m_Outer is null)
                    other.m_Outer = this;
                return false;
            case WaitKind.For:
                return ((Waitable)m_Wait.What!).IsOver;
            default:
                return false;
        }
    }

    private void End()
    {
        if (!IsRunning)
            return;
        // Cleared first, so that a Stop from the inner routine or a finally block does not end it
        // twice.
        IsRunning = false;
        m_Owner!.Forget(this);
        var inner = m_Inner;
        m_Inner = null;
        if (inner is not null)
        {
            // Unlinked before Stop, or its End could try to resume this one. A routine awaited
            // through For is not in m_Inner and keeps running.
            inner.m_Outer = null;
            inner.Stop();
        }
        try
        {
            m_Steps!.Dispose();
        }
        catch (Exception e)
        {
            Log.Exception(e, m_Owner);
        }

        // Whoever waited for this one goes on in the same call, unless his node has just gone and he is about to be stopped too.
        if (m_Outer is { IsRunning: true, m_IsInside: false, m_Owner.Node.IsActiveInTree: true } outer)
        {
            m_Outer = null;
            outer.m_Inner = null;
            outer.Advance();
        }
    }

    private bool Test(Func<bool> test)
    {
        try
        {
            return test();
        }
        catch (Exception e)
        {
            Log.Exception(e, m_Owner);
            // A test that throws counts as not yet met, so it is asked, and logged, again in later
            // frames.
            return false;
        }
    }
}
