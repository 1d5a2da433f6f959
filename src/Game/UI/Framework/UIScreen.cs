using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>Base of every screen. It fills its controls from <see cref="Properties"/> in <see cref="OnOpening"/>.</summary>
public abstract class UIScreen<TProps> : UIScreenBase
    where TProps : class, IScreenProperties
{
    /// <summary>What it was last opened with.</summary>
    public TProps? Properties { get; private set; }

    public override IScreenProperties? GenericProperties => Properties;

    internal override void InitScreen() => OnCreated();

    internal override bool Open(IScreenProperties? props, Action whenDone)
    {
        if (props is not null and not TProps)
        {
            GameLog.LogError("UIFrame", $"Properties passed have wrong type! ({props.GetType()} instead of {typeof(TProps)})", this);
            return false;
        }
        Properties = props as TProps ?? Properties;
        Active = true;
        Enter(ScreenState.Opening, OnScreenEvent.Opening, OnOpening);
        Animate(isOpening: true, () =>
        {
            Enter(ScreenState.Opened, OnScreenEvent.Opened, OnOpened);
            whenDone();
        });
        return true;
    }

    internal override void Close(Action whenDone)
    {
        Enter(ScreenState.Closing, OnScreenEvent.Closing, OnClosing);
        Animate(isOpening: false, () =>
        {
            Active = false;
            Enter(ScreenState.Closed, OnScreenEvent.Closed, OnClosed);
            whenDone();
        });
    }

    /// <summary>Once for each instance.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Active, not yet animated; the properties are set.</summary>
    protected virtual void OnOpening() { }

    protected virtual void OnOpened() { }

    protected virtual void OnClosing() { }

    /// <summary>The node is inactive by now.</summary>
    protected virtual void OnClosed() { }

    protected virtual void OnDestroyed() { }

    protected sealed override void OnDestroy()
    {
        Reported?.Invoke(OnScreenEvent.Destroyed, this);
        OnDestroyed();
    }

    private void Enter(ScreenState state, OnScreenEvent what, Action hook)
    {
        State = state;
        Try(() => Reported?.Invoke(what, this));
        Try(hook);
    }

    /// <summary>Whoever fails when he hears of it must not leave the interface blocked.</summary>
    private void Try(Action what)
    {
        try
        {
            what();
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
    }

    private void Animate(bool isOpening, Action whenDone)
    {
        if (Transition is null)
            whenDone();
        else if (isOpening)
            Transition.AnimateOpen(this, whenDone);
        else
            Transition.AnimateClose(this, whenDone);
    }
}

/// <summary>A screen that takes no record of its own.</summary>
public abstract class UIScreen : UIScreen<IScreenProperties>;
