namespace Tumbrix.UI;

/// <summary>Lets a routine wait for a button, which can be pressed once, and for what the press sets going.</summary>
public abstract class AsyncButtonControllerBase
{
    public bool Finished { get; protected set; }

    public void Init(Button button) =>
        button.Clicked += () =>
        {
            button.Interactable = false;
            OnButtonClickedInternal();
        };

    protected abstract void OnButtonClickedInternal();
}
