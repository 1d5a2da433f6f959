namespace Tumbrix.Engine;

/// <summary>Measures whole frames from outside the game; see <see cref="Profile.Watcher"/>.</summary>
public interface IFrameWatcher
{
    void BeforeFrame();

    /// <summary>Asked when all but the drawing is done. True has the draw lists made in a frame that would have no picture.</summary>
    bool WantsDrawLists();

    void AfterFrame();
}
