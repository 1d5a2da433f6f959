namespace Tumbrix.Engine;

/// <summary>Plays the clips that are declared in Build, beside what they move. One plays at a time.</summary>
public sealed class Animator : ClipPlayer
{
    private enum Ask
    {
        Play,
        Set,
        Pose,
        Next,
    }

    private record struct Request(Ask Kind, string Name, float Value = 0, ClipPlay? Play = null);

    private readonly List<Clip> m_Clips = [];
    private readonly Dictionary<string, bool> m_Flags = [];
    private readonly List<(string Name, bool IsWayBack)> m_Following = [];
    private readonly List<Request> m_WhenActive = [];
    private readonly List<ClipPlay> m_Missing = [];
    private readonly HashSet<string> m_Complained = [];

    private Clip? m_Clip;
    private ClipPlay? m_Play;
    private double m_Time;
    private int m_Pass,
        m_NextCall;
    private bool m_IsBack;

    /// <summary>Raised once for every play: at its end (a loop: after its first pass), or when it is cut.</summary>
    public event Action<string>? Ended;

    /// <summary>The clip that plays or played last; empty at first, and after a way back.</summary>
    public string Current => m_Clip?.Name ?? "";

    /// <summary>How far the current clip has come; goes on growing past 1.</summary>
    public float Progress =>
        m_Clip is null ? 0
        : m_Clip.Length > 0 ? (float)(m_Time / m_Clip.Length)
        : 1;

    /// <summary>The current clip's length in seconds.</summary>
    public float Length => m_Clip?.Length ?? 0;

    public float Speed { get; set; } = 1;

    // What the game asks for

    /// <summary>Starts a clip, and cuts the current one.</summary>
    public ClipPlay Play(string name)
    {
        var play = new ClipPlay(this, name);
        Do(new(Ask.Play, name, Play: play));
        return play;
    }

    /// <summary>True plays the clip of this name. False plays it backwards, or the clip "!name" if there is one; a loop just ends.</summary>
    public void Set(string name, bool on) => Do(new(Ask.Set, name, on ? 1 : 0));

    /// <summary>Poses the clip of this name at a fraction, beside whatever plays.</summary>
    public void Set(string name, float fraction) => Do(new(Ask.Pose, name, fraction));

    /// <summary>Plays a clip after the current one.</summary>
    public void Next(string name) => Do(new(Ask.Next, name));

    /// <summary>Poses the end of the current clip; what it still has to call comes in its next turn.</summary>
    public void JumpToEnd()
    {
        if (m_Clip is null)
            return;
        m_Time = Math.Max(m_Time, m_Clip.Length);
        Pose();
    }

    /// <summary>As new: no clip, no flags; nodes are looked for again.</summary>
    public void Rebind()
    {
        foreach (var clip in m_Clips)
            clip.Unbind();
        m_Flags.Clear();
        m_Following.Clear();
        m_WhenActive.Clear();
        Cut();
    }

    // Life

    internal void Add(Clip clip)
    {
        m_Clips.RemoveAll(c => c.Name == clip.Name);
        m_Clips.Add(clip);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        for (int i = 0; i < m_WhenActive.Count; i++)
            Do(m_WhenActive[i]);
        m_WhenActive.Clear();
        if (m_Clip is null)
            Follow(isTurn: false);
    }

    internal override void AfterDeactivation()
    {
        if (!Node.IsAlive)
            return;
        m_Following.Clear();
        Cut();
    }

    private protected override void Turn(bool inStep)
    {
        if (!inStep)
            EndMissing();
        if (m_Clip is not { } clip || clip.Clock == Clock.Step != inStep)
            return;
        m_Time += TimeOf(clip.Clock) * Math.Max(Speed, 0);
        var play = m_Play!;
        if (play.HasEnded && !clip.IsLoop)
            return;
        Pose();
        int pass = m_Pass;
        if (!m_IsBack && !CallOut(clip, play))
            return;
        if (clip.IsLoop ? m_Pass == pass : !clip.IsOver(m_Time))
            return;

        if (!clip.IsLoop)
            clip.End();
        End(play);
        if (play != m_Play)
            return;
        if (m_IsBack)
            m_Clip = null;
        Follow(isTurn: true);
    }

    /// <summary>The calls up to here, pass by pass; false when one of them started another clip.</summary>
    private bool CallOut(Clip clip, ClipPlay play)
    {
        while (true)
        {
            double time = m_Time - m_Pass * (double)clip.Length;
            while (clip.NextCall(ref m_NextCall, clip.IsLoop ? Math.Min(time, clip.Length) : time) is { } call)
            {
                try
                {
                    call();
                }
                catch (Exception e)
                {
                    Log.Exception(e, this);
                }
                if (play != m_Play)
                    return false;
            }
            if (!clip.IsLoop || !clip.IsOver(time))
                return true;
            m_NextCall = 0;
            m_Pass++;
        }
    }

    private void Pose()
    {
        double time = m_Clip!.IsLoop && m_Clip.Length > 0 ? m_Time % m_Clip.Length : Math.Min(m_Time, m_Clip.Length);
        m_Clip.Pose(m_IsBack ? m_Clip.Length - time : time);
    }

    /// <summary>Now, or on an inactive node once it is active.</summary>
    private void Do(Request request)
    {
        if (!Node.IsActiveInTree)
        {
            if (Node.IsAlive)
                m_WhenActive.Add(request);
            return;
        }
        var (kind, name, value, play) = request;
        switch (kind)
        {
            case Ask.Play:
                m_Following.RemoveAll(static f => !f.IsWayBack);
                Start(name, play!);
                break;
            case Ask.Set:
                bool on = value != 0,
                    isFresh = !m_Flags.TryGetValue(name, out bool was);
                if (!isFresh && was == on)
                    break;
                m_Flags[name] = on;
                if (on)
                    SwitchOn(name);
                else if (isFresh && Current != name)
                    ClipOf(name)?.Pose(0);
                else
                    SwitchOff(name);
                break;
            case Ask.Pose:
                if (ClipOf(name) is { } clip)
                    clip.Pose(value * clip.Length);
                else
                    Complain(name);
                break;
            case Ask.Next:
                m_Following.Add((name, false));
                if (!IsBusy)
                    Follow(isTurn: false);
                break;
        }
    }

    // Starting and ending

    private bool IsBusy => m_Clip is not null && (m_Clip.IsLoop || !m_Play!.HasEnded);

    private void SwitchOn(string name)
    {
        m_Following.RemoveAll(f => f == (name, true));
        if (m_Clip?.Name == name && m_IsBack)
            Begin(m_Clip, new(this, name), isBack: false, m_Clip.Length - m_Time);
        else
            Start(name, new(this, name));
    }

    private void SwitchOff(string name)
    {
        if (ClipOf(name) is { IsLoop: true } loop)
        {
            if (m_Clip == loop)
                Cut();
            if (m_Clip is null)
                Follow(isTurn: false);
            return;
        }
        if (IsBusy && m_Clip!.Name != name)
            m_Following.Add((name, true));
        else
            StartWayBack(name, isTurn: false);
    }

    private void StartWayBack(string name, bool isTurn)
    {
        string back = "!" + name;
        if (ClipOf(back) is not null)
            Start(back, new(this, back), isTurn);
        else if (ClipOf(name) is { } clip)
            Begin(clip, new(this, name), isBack: true, m_Clip == clip ? clip.Length - Math.Min(m_Time, clip.Length) : 0, isTurn);
        else
            Complain(name);
    }

    private void Start(string name, ClipPlay play, bool isTurn = false)
    {
        if (ClipOf(name) is not { } clip)
        {
            Complain(name);
            m_Missing.Add(play);
            return;
        }
        clip.Forget();
        Begin(clip, play, isBack: false, 0, isTurn);
    }

    private void Begin(Clip clip, ClipPlay play, bool isBack, double time, bool isTurn = false)
    {
        var cut = m_Play;
        if (IsBusy && m_Clip != clip)
            m_Clip!.End();
        m_Clip = clip;
        m_Play = play;
        m_IsBack = isBack;
        m_Time = time;
        m_Pass = 0;
        m_NextCall = time > 0 ? clip.CallAfter(time) : 0;
        StartClock(isTurn);
        Pose();
        End(cut);
    }

    private void Follow(bool isTurn)
    {
        if (m_Following.Count > 0)
        {
            var (name, isWayBack) = m_Following[0];
            m_Following.RemoveAt(0);
            if (isWayBack)
                StartWayBack(name, isTurn);
            else
                Start(name, new(this, name), isTurn);
            return;
        }
        if (IsBusy)
            return;
        foreach (var clip in m_Clips)
        {
            if (!clip.IsLoop || !m_Flags.GetValueOrDefault(clip.Name))
                continue;
            Start(clip.Name, new(this, clip.Name), isTurn);
            return;
        }
    }

    private void Cut()
    {
        var cut = m_Play;
        if (IsBusy)
            m_Clip!.End();
        m_Clip = null;
        m_Play = null;
        End(cut);
        EndMissing();
    }

    private void EndMissing()
    {
        for (int i = 0; i < m_Missing.Count; i++)
            End(m_Missing[i]);
        m_Missing.Clear();
    }

    private void End(ClipPlay? play)
    {
        if (play is null or { HasEnded: true })
            return;
        play.HasEnded = true;
        try
        {
            Ended?.Invoke(play.Name);
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
    }

    private Clip? ClipOf(string name)
    {
        foreach (var clip in m_Clips)
            if (clip.Name == name)
                return clip;
        return null;
    }

    private void Complain(string name)
    {
        if (m_Complained.Add(name))
            Log.Error($"{Node} has no clip '{name}'.", this);
    }
}

public sealed partial class Builder
{
    /// <summary>A clip of the node in hand; it is played by Anim, under its name.</summary>
    public Builder Clip(string name, float seconds, Action<ClipBuilder> contents)
    {
        var clip = new Clip(Node, name, seconds);
        contents(new ClipBuilder(clip, Node));
        (Node.Get<Animator>() ?? Making.Add<Animator>(Node, null)).Add(clip);
        return this;
    }
}
