using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>The level waits for the end of the presentation, which may come before it is asked for.</summary>
public sealed class MatchMakingScreenProperties(Action openCallback) : ScreenPropertiesBase
{
    public event Action? OnSequenceFinished;

    /// <summary>Called when the screen has been open for a moment.</summary>
    public Action OpenCallback => openCallback;

    public bool PresentationDone { get; private set; }

    public void NotifyFinished()
    {
        PresentationDone = true;
        OnSequenceFinished?.Invoke();
        // The closed screen keeps this record, which must not keep the level.
        OnSequenceFinished = null;
    }
}
