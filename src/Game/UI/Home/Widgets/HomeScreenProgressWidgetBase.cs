namespace Tumbrix.UI;

/// <summary>Says above the base how something goes on. Of all that want to, only the most important one shows.</summary>
public abstract class HomeScreenProgressWidgetBase : Component
{
    /// <summary>Whether it wants to be shown has changed.</summary>
    public Signal OnRequestedToBeShown { get; } = new();

    public abstract bool ShouldShowWidget { get; }

    public virtual void Init() { }

    public virtual void Show() => Active = true;

    public virtual void Hide() => Active = false;

    public void RequestToBeShown() => OnRequestedToBeShown.Invoke();
}
