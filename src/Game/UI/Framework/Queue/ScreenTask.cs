namespace Tumbrix.UI;

/// <summary>Opens a screen; it is done when a screen of this class has closed.</summary>
public sealed class ScreenTask<TScreen>(int priority, IScreenProperties? properties, UIFrame frame) : IQueueableTask
    where TScreen : UIScreenBase
{
    public event Action<IQueueableTask>? OnComplete;

    public int Priority => priority;

    public void Execute()
    {
        frame.AddEventForScreen<TScreen>(OnScreenEvent.Closed, OnClosed);
        frame.Open<TScreen>(properties);
    }

    private void OnClosed(UIScreenBase screen)
    {
        frame.RemoveEventForScreen<TScreen>(OnScreenEvent.Closed, OnClosed);
        OnComplete?.Invoke(this);
    }
}
