namespace Tumbrix.Engine;

/// <summary>A clip with a playhead of its own; a node can have several.</summary>
public sealed class Timeline : ClipPlayer
{
    private Clip m_Clip = null!;
    private ClipPlay? m_Play;
    private double m_Time;
    private int m_NextCall,
        m_Runs;
    private bool m_IsRunning,
        m_IsPaused;

    /// <summary>At the natural end, on <see cref="Stop"/> and on deactivation; not on <see cref="Pause"/>.</summary>
    public event Action? Stopped;

    public float Length => m_Clip.Length;

    public bool Loop
    {
        get => m_Clip.IsLoop;
        set => m_Clip.IsLoop = value;
    }

    /// <summary>Where the playhead is. What it jumps over is not called.</summary>
    public float Time
    {
        get => (float)m_Time;
        set
        {
            m_Time = Math.Clamp(value, 0, Length);
            m_NextCall = m_Clip.CallAfter(value - 0.0001);
        }
    }

    public bool IsPlaying => m_IsRunning && !m_IsPaused;

    /// <summary>As <see cref="Begin"/>, for whoever waits for the end.</summary>
    public ClipPlay Play()
    {
        var play = m_Play ??= new(this, m_Clip.Name);
        Begin();
        return play;
    }

    /// <summary>Changes nothing while it runs. On an inactive node it runs once that is active.</summary>
    public void Begin()
    {
        m_IsPaused = false;
        if (m_IsRunning)
            return;
        if (m_Clip.IsOver(m_Time))
            Time = 0;
        m_Clip.Forget();
        m_IsRunning = true;
        m_Runs++;
        StartClock(isTurn: false);
        if (Node.IsActiveInTree)
            Evaluate();
    }

    public void Pause() => m_IsPaused = true;

    public void Resume() => m_IsPaused = false;

    public void Stop()
    {
        if (!m_IsRunning)
            return;
        Finish();
        Time = 0;
    }

    /// <summary>Poses everything at the playhead, and raises no signal.</summary>
    public void Evaluate() => m_Clip.Pose(m_Time);

    /// <summary>Finds all nodes now, so that the first frame has less to do.</summary>
    public void Prepare() => m_Clip.Bind();

    internal void Show(Clip clip) => m_Clip = clip;

    internal override void AfterDeactivation()
    {
        if (Node.IsAlive)
            Stop();
    }

    private protected override void Turn(bool inStep)
    {
        if (!IsPlaying || m_Clip.Clock == Clock.Step != inStep)
            return;
        m_Time += TimeOf(m_Clip.Clock);
        while (true)
        {
            m_Clip.Pose(Math.Min(m_Time, Length));
            if (!CallOut())
                return;
            if (!m_Clip.IsOver(m_Time))
                return;
            if (!Loop)
                break;
            m_Time -= Length;
            m_NextCall = 0;
        }
        m_Time = Length;
        Finish();
    }

    /// <summary>One that pauses or stops the timeline holds back all later ones.</summary>
    private bool CallOut()
    {
        int run = m_Runs;
        while (m_Clip.NextCall(ref m_NextCall, m_Time) is { } call)
        {
            try
            {
                call();
            }
            catch (Exception e)
            {
                Log.Exception(e, this);
            }
            if (run != m_Runs || !IsPlaying)
                return false;
        }
        return true;
    }

    private void Finish()
    {
        m_Play?.HasEnded = true;
        m_Play = null;
        m_IsRunning = m_IsPaused = false;
        m_Clip.End();
        try
        {
            Stopped?.Invoke();
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
    }
}

public sealed partial class Builder
{
    /// <summary>A timeline on the node in hand.</summary>
    public Builder Timeline(out Timeline timeline, float seconds, Action<ClipBuilder> contents)
    {
        var clip = new Clip(Node, "", seconds);
        contents(new ClipBuilder(clip, Node));
        timeline = Making.Add<Timeline>(Node, t => t.Show(clip));
        return this;
    }
}
