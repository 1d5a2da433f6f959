using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shell;
using Tumbrix.UI;

namespace Tumbrix.Tests;

/// <summary>The whole game without a window, started by a player who knows the first level, as far as the main menu.</summary>
internal sealed class MenuRun : IDisposable
{
    public readonly Headless Run;

    /// <param name="data">Where the player's data stay for the next run.</param>
    /// <param name="player">A prepared one in his place. Whatever waits for him is shown, so the home page may be hidden.</param>
    public MenuRun(Action<MainMenuSettings>? settings = null, string? data = null, string? player = null, bool waitsForHome = true)
    {
        Run = Headless.Start(seed: 1, data: data);
        try
        {
            settings?.Invoke(Content.Get<MainMenuSettings>("ui/main-menu")!);
            App.Player = player;
            GameStart.Run();
            Until(() => Scenes.Find(SceneNumbers.SecondBoot) is { IsLoaded: true });
            Scenes.Find(SceneNumbers.FirstBoot)!.Instantiator.Resolve<PlayerData>().IsFTUE = false;
            Until(() => Scenes.Find(SceneNumbers.Meta) is { IsLoaded: true });
            Until(() => !waitsForHome || player is not null || Menu.HomeScreen.ActiveInTree);
            Run.Frames(60);
        }
        catch
        {
            // Whoever gets no run can't end it, and all later tests would wait for that.
            Dispose();
            throw;
        }
    }

    public Instantiator Services => Scenes.Find(SceneNumbers.Core)!.Instantiator;

    public UIFrame Frame => Services.Resolve<UIFrame>();

    public MainMenuScreen Menu => Frame.GetScreen<MainMenuScreen>()!;

    public NavBarController Bar => Menu.Below<NavBarController>()!;

    public void Until(Func<bool> test)
    {
        for (int i = 0; i < 500 && !test(); i++)
            Run.Frames();
        Assert.True(test());
    }

    /// <summary>The least of several rounds: an answer of the server may still come in, but what every frame allocates shows in each.</summary>
    public long BytesAllocatedIdling()
    {
#if DEBUG
        Assert.Skip("Code that is built for a debugger allocates more.");
#endif
        long least = long.MaxValue;
        for (int round = 0; round < 20 && least > 0; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Run.Frames(100);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }

    /// <summary>Presses the middle of a control.</summary>
    public void Tap(Thing control)
    {
        var unit = Frame.MainCanvas.PixelsPerUnit;
        Run.Press(new Vector2(control.Position.X, control.Position.Y) / unit);
        Run.Frames();
        Run.Release();
        Run.Frames();
    }

    public void Dispose() => Run.Dispose();
}
