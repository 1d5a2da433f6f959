namespace Tumbrix.Engine;

/// <summary>Runs all but drawing, without a window. One run at a time.</summary>
public sealed class Headless : IDisposable
{
    private static readonly SemaphoreSlim s_Turn = new(1);
    private static int s_Holder;

    private readonly SynchronizationContext? m_Before = SynchronizationContext.Current;
    private readonly int m_Seed;
    private int m_Scenes;
    private int? m_Backdrop;

    private Headless(int seed) => m_Seed = seed;

    /// <summary>Without a data folder the run has one of its own, which ends with it.</summary>
    public static Headless Start(int seed = 0, DateTime? date = null, string? data = null)
    {
        int thread = Environment.CurrentManagedThreadId;
        if (s_Holder == thread)
            throw new InvalidOperationException("This thread already has a run; end that one first.");
        s_Turn.Wait();
        s_Holder = thread;
        Loop.Begin();
        if (data is null)
            Files.UseTemporaryFolder();
        else
            Files.DataFolder = data;
        Rng.Reseed(seed);
        Time.StartFixed(date ?? new DateTime(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc));
        return new Headless(seed);
    }

    /// <summary>Loads the backdrop now and gives its services. What is created from here on sees them.</summary>
    public Instantiator Use(Backdrop backdrop)
    {
        m_Backdrop = backdrop.Load();
        Scenes.Apply();
        // What the services draw by chance at their start must not change what a test goes on to see.
        Rng.Reseed(m_Seed);
        return Scenes.Find(m_Backdrop.Value)?.Instantiator ?? throw new InvalidOperationException("The backdrop did not come up; the log says why.");
    }

    /// <summary>Makes a component in a scene and container of its own.</summary>
    public T Create<T>(ITemplate<T> template, Action<Bindings>? services = null, Action<T>? values = null)
        where T : Component
    {
        int number = -1 - m_Scenes++;
        // Built with the scene, so that its services find it there.
        T made = null!;
        Scenes.Define(number, $"Test{m_Scenes}", m_Backdrop, build: b => b.Use(out made, template, values, ""));
        var load = Scenes.Load(number, services);
        Scenes.Apply();
        return load.Scene is null ? throw new InvalidOperationException("The scene did not come up; the log says why.") : made;
    }

    public T Create<T>(Action<Bindings>? services = null, Action<T>? values = null)
        where T : Component, new() => Create(new Template<T>(), services, values);

    public void Frames(int count = 1, float length = 0.02f)
    {
        for (int i = 0; i < count; i++)
            Loop.Frame(length, draw: false);
    }

    /// <summary>For a test in which an answer from outside never comes: the clock no longer stands still for one.</summary>
    public void StopWaitingForAnswers() => Async.Patience = TimeSpan.Zero;

    /// <summary>A finger on the screen, in canvas points from the lower left.</summary>
    public void Press(Vector2 point) => Input.Script(TouchPhase.Began, point);

    public void Move(Vector2 point) => Input.Script(TouchPhase.Moved, point);

    /// <summary>The mouse wheel, where the last touch was.</summary>
    public void Turn(float wheel) => Input.Script(wheel);

    /// <summary>Letters, as if they were typed on the keyboard.</summary>
    public void Type(string text) => Keys.Script(text);

    public void Type(Key key) => Keys.Script(key);

    public void Resize(int width, int height) => Screen.SetSize(width, height);

    public void Release() => Input.Script(TouchPhase.Ended, default);

    public void Dispose()
    {
        if (s_Holder == 0)
            return;
        Loop.End();
        App.RaiseEnded();
        SynchronizationContext.SetSynchronizationContext(m_Before);
        s_Holder = 0;
        s_Turn.Release();
    }
}
