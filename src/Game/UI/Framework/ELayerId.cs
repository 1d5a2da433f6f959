namespace Tumbrix.UI;

public enum ELayerId
{
    Screens,
    Popups,
    Toast,
}

/// <summary>Popups dim what lies behind them, and the back key closes them.</summary>
public enum LayerType
{
    Panel,
    Popup,
}
