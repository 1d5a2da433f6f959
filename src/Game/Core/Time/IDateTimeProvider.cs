namespace Tumbrix.Core;

/// <summary>What the features ask for "now". All reads in a frame agree.</summary>
public interface IDateTimeProvider
{
    /// <summary>The device's local time.</summary>
    DateTime Now { get; }

    DateTime Today { get; }

    /// <summary>UTC, for what must not follow the device's clock.</summary>
    DateTime ServerNow { get; }

    /// <summary>Time stands still until this answers no: what the player waits for must not end meanwhile.</summary>
    void HoldWhile(Func<bool> isHeld);
}
