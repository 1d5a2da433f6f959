/*
 * Has one listener end the lifetime of the next during a raise: that one still hears the running
 * raise, and only the following raise passes it by.
 */
using Tumbrix.Battle;

namespace Tumbrix.Tests;

public sealed class GameEventsDispatcherTests
{
    [Fact]
    public void A_listener_that_leaves_during_a_raise_hears_it_to_the_end()
    {
        var hub = new GameEventsDispatcher();
        var heard = new List<string>();
        var untilFirst = new Lifetime();
        void First(GamePhase phase)
        {
            heard.Add($"first {phase} {hub.CurrentPhase}");
            untilFirst.Dispose();
        }
        void Second(GamePhase phase) => heard.Add("second");
        hub.onGamePhaseChanged.Listen(new(), First);
        hub.onGamePhaseChanged.Listen(untilFirst, Second);

        Assert.Equal(GamePhase.NONE, hub.CurrentPhase);
        hub.SetPhase(GamePhase.GAME);
        // Setting the same phase again raises too, which shows that Second is gone.
        hub.SetPhase(GamePhase.GAME);

        Assert.Equal(["first GAME GAME", "second", "first GAME GAME"], heard);
    }
}
