/*
 * Offers a group of debug options: the user id to copy, a switch for the memory overlay and a way
 * to the debug panel. The overlay's setting is stored by MemoryProfiler, and Initialize reads it
 * to bring the overlay back at the start.
 */
namespace Tumbrix.DevTools;

/// <summary>The game's page for the publisher's people. The local publisher has no debugger but the debug panel, so it stands there.</summary>
public sealed class TumbrixCustomDebugger(IAnalytics analytics, Instantiator instantiator) : IOptionSource, IInitialize
{
    private const string Title = "Tumbrix cheats";

    public IEnumerable<DebugOption> Options
    {
        get
        {
            // Read once for each listing, so the button copies the very id that its caption shows.
            string userId = analytics.UserId;
            yield return new("Offers user id", typeof(string), () => "", null, Title);
            yield return DebugOption.Button(userId, () => App.CopyText(userId), Title);
            yield return DebugOption.Button("Show Memory usage", ToggleMemory, Title);
            yield return DebugOption.Button("Show debug panel", DebugPanel.Show, Title);
        }
    }

    public void Initialize()
    {
        if (MemoryProfiler.IsSerializedAsEnabled())
            MemoryProfiler.CreateOverlayObject(instantiator);
    }

    private void ToggleMemory()
    {
        if (MemoryProfiler.IsSerializedAsEnabled())
        {
            MemoryProfiler.SerializeAsDisabled();
            return;
        }
        // Storing the setting does not make the overlay by itself, so it is created here for the
        // running session.
        MemoryProfiler.SerializeAsEnabled();
        MemoryProfiler.CreateOverlayObject(instantiator);
    }
}
