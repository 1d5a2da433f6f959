namespace Tumbrix.Events;

/// <summary>The god tier's own view on the home page, one floor above the base.</summary>
public interface IGodTierHomeScreen
{
    void SetNavigationVisibility(bool isGodTierEventRunning, Action onDownButtonClicked);

    void OnOpening();

    void OnOpened();
}
