namespace Tumbrix.UI;

/// <summary>Lets a routine wait for a button, which can be pressed once.</summary>
public sealed class OneClickAsyncButtonController
{
    public bool Finished { get; private set; }

    public void Init(Button button) => button.Clicked += () => { button.Interactable = false; Finished = true; };
}
