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

    /// <summary>True for a screen above the popups that makes the player wait: the back key and links then get no further than the finger.</summary>
    public virtual bool HoldsInput => false;

    /// <summary>Closes the screen, unless the player was quicker: a countdown or an answer may well come after him.</summary>
    public void UI_Close()
    {
        if (State is ScreenState.Opening or ScreenState.Opened)
            CloseRequested?.Invoke(this);
    }

    /// <summary>The frame hides or shows the screen again behind a popup.</summary>
    public virtual void SetVisible(bool isVisible) => OnSetVisible(isVisible);

    internal abstract void InitScreen();

    /// <summary>False when the record is not for this screen.</summary>
    internal abstract bool Open(IScreenProperties? props, Action whenDone);

    internal abstract void Close(Action whenDone);

    /// <summary>Heard only in front of all others and while the finger could reach it, and not by a popup that the key closes anyway.</summary>
    protected internal virtual void OnBackKey() { }

    protected virtual void OnSetVisible(bool isVisible) { }
}
