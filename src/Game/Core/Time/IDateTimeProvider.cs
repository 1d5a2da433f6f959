namespace Tumbrix.Core;

/// <summary>What the features ask for "now". All reads in a frame agree.</summary>
public interface IDateTimeProvider
{
    /// <summary>The device's local time.</summary>
    DateTime Now { get; }

    DateTime Today { get; }

    /// <summary>UTC, for what must not follow the device's clock.</summary>
    DateTime ServerNow { get; }
}
