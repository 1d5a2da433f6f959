using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>A feature's sign beside the base. It is there as long as it has something to say.</summary>
public abstract class HomeScreenWidget : Component
{
    public abstract bool IsVisible { get; }

    protected abstract void ShowInternal();

    /// <summary>What is left of a link after "home/widgets". A widget that finds its own word there opens what it stands for.</summary>
    public virtual void RunLink(DeepLink deepLink) { }

    public void Show()
    {
        Active = true;
        ShowInternal();
    }

    public void Hide() => Active = false;

    // Once hidden with its page, it stays so until it is shown again.
    protected override void OnDisable() => Hide();
}
