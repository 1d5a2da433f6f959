namespace Tumbrix.Engine;

/// <summary>A movement of several nodes over time, with calls on its way: what animators and timelines play.</summary>
internal sealed class Clip(Node node, string name, float length)
{
    // A sum of many frame times misses a moment by this much.
    private const double Rounding = 1e-5;

    /// <summary>For the seconds of a key that has no way to go.</summary>
    public const float AtOnce = -1;

    private readonly List<Key> m_Keys = [];
    private readonly List<(float At, Action Call)> m_Calls = [];
    private readonly List<TrackClips> m_Tracks = [];
    private double m_Posed = -1;

    /// <summary>One change within the clip, and whether the playhead has come to it.</summary>
    private sealed class Key(string path, float at, float seconds, Ease ease, Func<Node, Change> make, object? value)
    {
        public readonly string Path = path;
        public readonly float At = at,
            Seconds = seconds;
        public readonly Ease Ease = ease;
        public readonly Func<Node, Change> Make = make;

        /// <summary>What is changed; null where nothing is to be seen before the key begins.</summary>
        public readonly object? Value = value;

        public Change? Change;
        public bool IsBegun,
            IsLost,
            IsFirst;
    }

    public string Name => name;

    public float Length => length;

    public bool IsLoop
    {
        get;
        set => field = value && length > 0;
    }

    public Clock Clock { get; set; }

    /// <param name="value">Which value it changes, if it has a start of its own: that one shows from the clip's beginning.</param>
    public void Add(string path, float at, float seconds, Ease ease, Func<Node, Change> make, object? value = null)
    {
        var key = new Key(
            path,
            at,
            seconds == AtOnce ? 0
                : seconds > 0 ? seconds
                : length - at,
            ease,
            make,
            value
        );
        key.IsFirst = value is not null && !m_Keys.Exists(k => k.Path == path && Equals(k.Value, value));
        // In order of time, so that of two changes of one value the later one has the last word.
        int place = m_Keys.FindLastIndex(k => k.At <= at) + 1;
        m_Keys.Insert(place, key);
    }

    public void Add(float at, Action call) => m_Calls.Insert(m_Calls.FindLastIndex(c => c.At <= at) + 1, (at, call));

    public void Add(ITrack track, object clip, float at, float seconds)
    {
        var known = m_Tracks.Find(t => t.Track == track);
        if (known is null)
        {
            known = new(track);
            m_Tracks.Add(known);
        }
        known.Add(clip, at, seconds);
    }

    /// <summary>The next run reads the present values anew.</summary>
    public void Forget()
    {
        foreach (var key in m_Keys)
            key.IsBegun = false;
        m_Posed = -1;
    }

    /// <summary>Looks for the nodes again.</summary>
    public void Unbind()
    {
        Forget();
        foreach (var key in m_Keys)
        {
            key.Change = null;
            key.IsLost = false;
        }
    }

    public void Bind()
    {
        foreach (var key in m_Keys)
            Bind(key);
    }

    public void Pose(double time)
    {
        // Backwards the last change is taken back first.
        bool isBack = time < m_Posed;
        m_Posed = time;
        for (int i = 0; i < m_Keys.Count; i++)
        {
            var key = m_Keys[isBack ? m_Keys.Count - 1 - i : i];
            if (!Bind(key) || key.Change!.Target is { Alive: false })
                continue;
            try
            {
                Pose(key, time);
            }
            catch (Exception e)
            {
                Log.Exception(e, node);
            }
        }
        foreach (var track in m_Tracks)
            track.Mix(time);
    }

    /// <summary>The next call that is due at a time.</summary>
    public Action? NextCall(ref int next, double time) => next < m_Calls.Count && m_Calls[next].At <= time + Rounding ? m_Calls[next++].Call : null;

    /// <summary>The first call that is still to come at a time.</summary>
    public int CallAfter(double time)
    {
        int next = 0;
        while (next < m_Calls.Count && m_Calls[next].At <= time)
            next++;
        return next;
    }

    public bool IsOver(double time) => time + Rounding >= length;

    public void End()
    {
        foreach (var track in m_Tracks)
            track.Track.End();
    }

    private static void Pose(Key key, double time)
    {
        bool isDue = time + Rounding >= key.At;
        if (!isDue && !key.IsBegun && !key.IsFirst)
            return;
        if (!key.IsBegun)
            key.Change!.Begin();
        key.IsBegun = isDue || key.IsFirst;
        float part =
            !isDue ? 0
            : key.Seconds > 0 ? Num.Clamp01((float)((time - key.At) / key.Seconds))
            : 1;
        // Its ends are exact, whatever the sum of the frame times says.
        key.Change!.Set(
            key.Ease.At(
                part > 0.9999f ? 1
                : part < 0.0001f ? 0
                : part
            )
        );
    }

    private bool Bind(Key key)
    {
        if (key.Change is not null)
            return true;
        if (key.IsLost)
            return false;
        if (Find(node, key.Path) is { } target)
        {
            key.Change = key.Make(target);
            return true;
        }
        key.IsLost = true;
        Log.Error($"Clip '{name}' of {node} moves '{key.Path}', and no node below has that name.", node);
        return false;
    }

    /// <summary>The node at a path, or else the first one below that has the name: layout groups need no mention.</summary>
    private static Node? Find(Node from, string path)
    {
        if (path.Length == 0)
            return from;
        if (from.Find(path) is { } found)
            return found;
        foreach (var child in from.ChildNodes)
            if (Find(child, path) is { } below)
                return below;
        return null;
    }
}
