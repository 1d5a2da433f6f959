namespace Tumbrix.UI;

/// <summary>A page of the main menu: a component that fills its parent. It keeps its lower <see cref="NavBarScreensController.BarHeight"/> free for the bar.</summary>
public interface INavBarScreen
{
    /// <summary>The page before it stays as long as this is false.</summary>
    bool IsReadyToBeShown { get; }

    void SetActive(bool isActive);
}

public interface INavBarScreenWithAlreadySelectedNotification : INavBarScreen
{
    /// <summary>Its button was pressed while it is shown.</summary>
    void OnSelectingScreenAlreadyShown();
}

/// <summary>A page that can open with a part of it in view: a kind of card, a section of the shop.</summary>
public interface INavBarScreenWithFocus<in T> : INavBarScreen
{
    /// <summary>Set before the page is selected; null: from the top.</summary>
    T FocusOnOpening { set; }
}
