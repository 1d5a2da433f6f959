/*
 * Checks the key shortcuts of CheatsManager: what is added or removed counts from the next Tick,
 * the order of the keys does not matter, and a removal takes away all entries of the same action.
 */
using Tumbrix.Core;

namespace Tumbrix.Tests;

public sealed class CheatsManagerTests
{
    [Fact]
    public void Shortcuts_run_as_often_as_they_were_added_until_one_removal()
    {
        using var run = Headless.Start();
        var cheats = new CheatsManager();
        int count = 0;
        void Act() => count++;
        cheats.AddShortcut([Key.A, Key.B], Act);
        cheats.AddShortcut([Key.A, Key.B], Act);
        // Nothing runs yet, as no Tick has taken up the additions.
        cheats.DoShortcut([Key.A, Key.B]);
        Assert.Equal(0, count);
        cheats.Tick();
        cheats.DoShortcut([Key.B, Key.A]);
        // A part of the combination is not enough, so the count stays at the 2 from the double
        // entry.
        cheats.DoShortcut([Key.A]);
        Assert.Equal(2, count);
        cheats.RemoveShortcut([Key.B, Key.A], Act);
        // Added and removed before the same Tick, so the shortcut must never come into force.
        cheats.AddShortcut(Key.C, Act);
        cheats.RemoveShortcut(Key.C, Act);
        cheats.Tick();
        cheats.DoShortcut([Key.A, Key.B]);
        cheats.DoShortcut([Key.C]);
        Assert.Equal(2, count);
    }
}
