/*
 * Turns the background choice into the flag that a screen is opened with; by default the
 * background stays.
 */
namespace Tumbrix.UI;

public class ScreenPropertiesBase(BackgroundVisibility background = BackgroundVisibility.Show) : IScreenProperties
{
    public bool HideBackgroundUI { get; } = background == BackgroundVisibility.Hide;
}

public enum BackgroundVisibility
{
    Show,
    Hide,
}
