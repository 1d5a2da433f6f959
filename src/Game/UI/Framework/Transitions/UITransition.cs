namespace Tumbrix.UI;

/// <summary>Brings a screen in and takes it out, and calls back exactly once for each.</summary>
public abstract class UITransition : Component
{
    public abstract void AnimateOpen(Thing target, Action whenDone);

    public abstract void AnimateClose(Thing target, Action whenDone);
}
