namespace Tumbrix.Engine;

/// <summary>Behaviour of a node. It tells its life through the hooks that it overrides; the others cost nothing.</summary>
public abstract class Component : Thing
{
    internal readonly Hooks m_Hooks;
    internal long m_SwitchedOnIn;
    private List<Routine>? m_Routines;
    private Lifetime? m_Life,
        m_WhileOn;
    private bool m_IsEnabled = true,
        m_IsCreated,
        m_IsOn,
        m_IsStarted;

    protected Component() => m_Hooks = HookTable.Of(GetType());

    /// <summary>Makes nodes through the container that injected this component.</summary>
    public Instantiator Instantiator { get; internal set; } = null!;

    public bool Enabled
    {
        get => m_IsEnabled;
        set
        {
            if (m_IsEnabled == value)
                return;
            m_IsEnabled = value;
            if (m_IsCreated)
                RefreshOn();
        }
    }

    /// <summary>Enabled, and active in the tree: its updates run.</summary>
    public bool IsOn => m_IsOn && Node.IsAlive;

    /// <summary>For what begins in OnEnable: it ends just before OnDisable.</summary>
    protected Lifetime WhileOn =>
        m_IsOn ? m_WhileOn ??= new() : throw new InvalidOperationException($"{Name} is switched off, so what begins now would never end.");

    /// <summary>The node's animator; its clips are declared in <see cref="Build"/>.</summary>
    public Animator Anim => Node.Get<Animator>() ?? Node.AddLate(new Animator());

    /// <summary>Wherever a time is asked for, a component stands for its own, which ends just before OnDestroy.</summary>
    public static implicit operator Lifetime(Component component) => component.m_Life ??= new();

    // Creating

    protected T Create<T>(Thing? parent = null, Action<T>? values = null)
        where T : Component, new() => Instantiator.Create(parent, values);

    protected T Create<T>(ITemplate<T> template, Thing? parent = null, Action<T>? values = null)
        where T : Component => Instantiator.Create(template, parent, values);

    // Routines

    /// <summary>Runs up to its first wait, now.</summary>
    public Routine Run(IEnumerator<Wait> steps)
    {
        if (!Node.IsActiveInTree)
        {
            steps.Dispose();
            return Routine.Ended;
        }
        var routine = new Routine(this);
        Begin(routine, steps);
        return routine;
    }

    /// <summary>For steps that are taken again and again: the same objects serve every time, and so only the first run allocates.</summary>
    protected void Run(IEnumerable<Wait> steps, ref Routine? routine)
    {
        if (!Node.IsActiveInTree)
            return;
        if (routine is not { IsIdle: true })
            routine = new(this);
        Begin(routine, steps.GetEnumerator());
    }

    private void Begin(Routine routine, IEnumerator<Wait> steps)
    {
        (m_Routines ??= []).Add(routine);
        routine.Begin(steps);
    }

    public void StopAll()
    {
        if (m_Routines is not { Count: > 0 } list)
            return;
        var copy = Lists<Routine>.Take();
        copy.AddRange(list);
        foreach (var routine in copy)
            routine.Stop();
        Lists<Routine>.Return(copy);
    }

    internal void Forget(Routine routine) => m_Routines?.Remove(routine);

    // Hooks

    protected internal virtual void Build(Builder b) { }

    /// <summary>Once, when first active in the tree; through a whole new tree, parents first.</summary>
    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    protected virtual void OnDisable() { }

    /// <summary>Once, before the first update and before it is first drawn.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnStep() { }

    protected virtual void OnUpdate() { }

    protected virtual void OnLateUpdate() { }

    /// <summary>Its scene is about to close, and everything in it still works.</summary>
    protected virtual void OnSceneClosing() { }

    protected virtual void OnDestroy() { }

    /// <summary>It has got its node; its values are not set yet.</summary>
    internal virtual void OnAdded() { }

    internal virtual void OnChildrenChanged() { }

    /// <summary>After every OnDisable of a tree that went to sleep.</summary>
    internal virtual void AfterDeactivation() { }

    internal void CreateIfDue()
    {
        if (m_IsCreated || !Node.IsActiveInTree)
            return;
        m_IsCreated = true;
        Updates.Add(this);
        Call(Hooks.Create);
    }

    internal void RefreshOn()
    {
        bool on = m_IsEnabled && m_IsCreated && Node.IsActiveInTree;
        if (on == m_IsOn)
            return;
        m_IsOn = on;
        if (!on)
        {
            m_WhileOn?.Dispose();
            m_WhileOn = null;
        }
        else
        {
            m_SwitchedOnIn = Updates.Pass;
            if (!m_IsStarted && (m_Hooks & Hooks.Start) != 0)
                Updates.AddStart(this);
        }
        Call(on ? Hooks.Enable : Hooks.Disable);
    }

    internal void StartIfDue()
    {
        if (m_IsStarted || !m_IsOn)
            return;
        m_IsStarted = true;
        Call(Hooks.Start);
    }

    internal void Close()
    {
        if (m_IsCreated)
            Call(Hooks.SceneClosing);
    }

    internal void End()
    {
        m_Life?.Dispose();
        m_Life = Lifetime.Past;
        if (!m_IsCreated)
            return;
        m_IsCreated = false;
        Updates.Remove(this);
        Call(Hooks.Destroy);
    }

    internal void Call(Hooks hook)
    {
        if ((m_Hooks & hook) == 0)
            return;
        try
        {
            switch (hook)
            {
                case Hooks.Create:
                    OnCreate();
                    break;
                case Hooks.Enable:
                    OnEnable();
                    break;
                case Hooks.Disable:
                    OnDisable();
                    break;
                case Hooks.Start:
                    OnStart();
                    break;
                case Hooks.Step:
                    OnStep();
                    break;
                case Hooks.Update:
                    OnUpdate();
                    break;
                case Hooks.LateUpdate:
                    OnLateUpdate();
                    break;
                case Hooks.SceneClosing:
                    OnSceneClosing();
                    break;
                case Hooks.Destroy:
                    OnDestroy();
                    break;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
    }
}
