using Tumbrix.Battle;

namespace Tumbrix.Tests;

public sealed class GameEventsDispatcherTests
{
    [Fact]
    public void A_listener_that_leaves_during_a_raise_hears_it_to_the_end()
    {
        var hub = new GameEventsDispatcher();
        var heard = new List<string>();
        void First(GamePhase phase)
        {
            heard.Add($"first {phase} {hub.CurrentPhase}");
            hub.onGamePhaseChanged -= Second;
        }
        void Second(GamePhase phase) => heard.Add("second");
        hub.onGamePhaseChanged += First;
        hub.onGamePhaseChanged += Second;

        Assert.Equal(GamePhase.NONE, hub.CurrentPhase);
        hub.SetPhase(GamePhase.GAME);
        hub.SetPhase(GamePhase.GAME);

        Assert.Equal(["first GAME GAME", "second", "first GAME GAME"], heard);
    }
}
