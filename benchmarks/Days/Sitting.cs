using Tumbrix.Core;
using Tumbrix.Shell;
using Tumbrix.UI;

namespace Tumbrix.Bench.Days;

/// <summary>One start of the real game on a data folder, without a window, and the finger that plays it. Its calls return when the frames have passed.</summary>
public sealed class Sitting : IDisposable
{
    /// <summary>Long frames are cheaper: fights run as on a slow machine, and nothing in the menus depends on it.</summary>
    public const float FightFrame = 1 / 30f,
        MenuFrame = 1 / 10f;

    private readonly Headless m_Run;

    public Sitting(string folder, DateTime date, int seed, Action<LogLine> logged)
    {
        m_Run = Headless.Start(seed, date, folder);
        Log.Handler = logged;
        GameStart.Run();
        Until(() => Scenes.Find(SceneNumbers.Core) is { IsLoaded: true }, 60, "the game doesn't start");
    }

    /// <summary>After each frame.</summary>
    public event Action? Passed;

    /// <summary>Before each press.</summary>
    public event Action? Tapping;

    public float FrameLength { get; set; } = MenuFrame;

    public Instantiator Game => Scenes.Find(SceneNumbers.Core)!.Instantiator;

    public UIFrame Frame => Game.Resolve<UIFrame>();

    public void Step()
    {
        m_Run.Frames(1, FrameLength);
        Passed?.Invoke();
    }

    public void Rest(float seconds) => Do(Finger.Rest(seconds));

    public void Until(Func<bool> holds, float seconds, string otherwise)
    {
        if (!Await(holds, seconds))
            throw new DeadEndException(otherwise);
    }

    /// <summary>False when the seconds have passed in vain.</summary>
    public bool Await(Func<bool> holds, float seconds)
    {
        for (double until = Time.RealNow + seconds; !holds(); Step())
            if (Time.RealNow >= until)
                return false;
        return true;
    }

    /// <summary>Presses what has this name, and moves its list for that. False when there is none, or it can't be pressed.</summary>
    public bool TryTap(string name, float thenRest = 0.6f)
    {
        var nodes = Sight.FindAll(name);
        foreach (var node in nodes)
        {
            if (Sight.PressPoint(node) is null)
            {
                Sight.ScrollTo(node);
                // What has just come under his finger he must see first.
                Rest(0.6f);
            }
            if (!node.Alive || Sight.PressPoint(node) is not { } pixel)
                continue;
            Tap(pixel);
            Rest(thenRest);
            return true;
        }
        return false;
    }

    public void Tap(Vector2 pixel)
    {
        Tapping?.Invoke();
        Do(Finger.Tap(pixel));
    }

    public void Lift()
    {
        if (Input.Pointer.Held)
            m_Run.Release();
        Step();
    }

    public void PressBackKey() => m_Run.Type(Key.Escape);

    public void Dispose() => m_Run.Dispose();

    private void Do(IEnumerable<bool> gesture)
    {
        foreach (bool _ in gesture)
            Step();
    }
}

/// <summary>The player can't go on. It tells what he sees.</summary>
public sealed class DeadEndException(string what) : Exception(what)
{
    public string Seen { get; } = Sight.Describe();
}
