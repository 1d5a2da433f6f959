namespace Tumbrix.UI;

/// <summary>What a screen is opened with: its data and callbacks.</summary>
public interface IScreenProperties
{
    /// <summary>The full screen below is told to hide while this one is open.</summary>
    bool HideBackgroundUI { get; }
}
