/*
 * Names the stages of a screen from opening to closed.
 */
namespace Tumbrix.UI;

public enum ScreenState
{
    Opening,
    Opened,
    Closing,
    Closed,
}
