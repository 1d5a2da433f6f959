using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>Who upgrades a card and hurries to the next battle sees its new tier before that, not over the battle.</summary>
public sealed class CardTierUpGate(UIFrame frame) : IGameStartGate
{
    public bool Holds(Action goOn)
    {
        // The armory cuts its upgrades short, and opens the celebration, once it has gone.
        frame.GetScreen<MainMenuScreen>()?.NavBarScreensController.EndGlide();
        return frame.IsVisible<CardTierUpSelectorPopup>();
    }
}
