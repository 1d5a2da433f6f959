using Tumbrix.Core;

namespace Tumbrix.Tests;

/// <summary>Stands still until a test moves it.</summary>
internal sealed class FakeClock : IDateTimeProvider
{
    public DateTime Now { get; set; } = new(2030, 1, 1, 12, 0, 0);
    public DateTime Today => Now.Date;
    public DateTime ServerNow => Now;

    public void HoldWhile(Func<bool> isHeld) { }
}
