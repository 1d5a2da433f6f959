/*
 * Names the moments in a screen's life for which handlers can be registered.
 */
namespace Tumbrix.UI;

public enum OnScreenEvent
{
    Created,
    Opening,
    Opened,
    Closing,
    Closed,
    Destroyed,
}
