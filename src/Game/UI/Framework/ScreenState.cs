namespace Tumbrix.UI;

public enum ScreenState
{
    Opening,
    Opened,
    Closing,
    Closed,
}

public enum OnScreenEvent
{
    Created,
    Opening,
    Opened,
    Closing,
    Closed,
    Destroyed,
}
