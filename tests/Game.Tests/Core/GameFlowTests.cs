/*
 * Runs the game from GameStart for at most 100 frames and requires that the gameplay scene is
 * there and the meta scene is not.
 */
using Tumbrix.Core;
using Tumbrix.Shell;

namespace Tumbrix.Tests;

public sealed class GameFlowTests
{
    [Fact]
    public void A_new_player_goes_from_the_boot_into_his_first_level()
    {
        using var run = Headless.Start(seed: 1);
        GameStart.Run();
        for (int i = 0; i < 100 && Scenes.Find(SceneNumbers.Gameplay) is null; i++)
            run.Frames();
        Assert.NotNull(Scenes.Find(SceneNumbers.Gameplay));
        Assert.Null(Scenes.Find(SceneNumbers.Meta));
    }
}
