/*
 * Loads the prepared player "day-14" and checks that level, diorama and card progress agree once
 * the menu is running, with bonus level, diorama index and ultimate card all at 18 and no card
 * left to present.
 */
using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.Tests;

public sealed class PreparedPlayerTests
{
    [Fact]
    public void The_shares_of_every_stage_outlast_the_reloads_between_them()
    {
        using var game = new MenuRun(player: "day-14");

        var progression = game.Services.Resolve<ProgressionManager>();
        Assert.Equal((130, 18), (progression.Level, progression.BonusLevel));
        var diorama = game.Services.Resolve<PlayerDiorama>();
        Assert.Equal((18, 2), (diorama.DioramaIndex, diorama.DioramaSegmentIndex));
        var armory = game.Services.Resolve<ArmoryManager>();
        Assert.Equal(18, armory.GetSelectedCard(CardType.Ultimate)!.Level);
        Assert.Empty(armory.CardsToPresent);
    }
}
