namespace Tumbrix.UI;

/// <summary>A screen or popup as the frame sees it.</summary>
public abstract class UIScreenBase : Component
{
    /// <summary>How it comes and goes; without one it does both at once.</summary>
    public UITransition? Transition;

    internal Action<OnScreenEvent, UIScreenBase>? Reported;
    internal Action<UIScreenBase>? CloseRequested;

    public ScreenState State { get; private protected set; } = ScreenState.Closed;

    public abstract IScreenProperties? GenericProperties { get; }

    /// <summary>False while the back key must leave it open, although its entry allows that key.</summary>
    public virtual bool MayBeDismissed => true;

    /// <summary>Closes the screen as if the frame had been asked.</summary>
    public void UI_Close() => CloseRequested?.Invoke(this);

    /// <summary>For news that needs no answer: the screen closes once it has stood in front for so long, unless the player touches it.</summary>
    public void LeaveAfter(float seconds) => Create<LeavingBar>(this, bar =>
        {
            bar.Screen = this;
            bar.Seconds = seconds;
        });

    /// <summary>For what may come when the player has closed the screen already, such as the end of a countdown.</summary>
    protected void CloseIfOpen()
    {
        if (State is ScreenState.Opening or ScreenState.Opened)
            UI_Close();
    }

    /// <summary>The frame hides or shows the screen again behind a popup.</summary>
    public virtual void SetVisible(bool isVisible) => OnSetVisible(isVisible);

    internal abstract void InitScreen();

    /// <summary>False when the record is not for this screen.</summary>
    internal abstract bool Open(IScreenProperties? props, Action whenDone);

    internal abstract void Close(Action whenDone);

    protected virtual void OnSetVisible(bool isVisible) { }
}
