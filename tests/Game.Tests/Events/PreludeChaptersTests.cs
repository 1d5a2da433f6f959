/*
 * Proves that the mandatory missions of the later chapters react to play. It creates them from the
 * shipped settings, notes their amounts, then wins a level, opens a gifted pack and finds, selects
 * and upgrades the cards asked for. A mission whose amount has not risen by the end fails the
 * test.
 */
using Tumbrix.Armory;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;

namespace Tumbrix.Tests;

/// <summary>The chapters that the game ships. The first is played in a journey.</summary>
public sealed class PreludeChaptersTests : FreshWorld
{
    [Fact]
    public void Every_later_mission_that_cannot_be_skipped_counts_what_it_asks_for()
    {
        using var run = Headless.Start(seed: 1);
        var level = new LevelTrial(run);
        var services = Scenes.Find(SceneNumbers.Core)!.Instantiator;
        var armory = services.Resolve<ArmoryManager>();
        var settings = PreludeSeasonSettings.Shipped.Chapters.Skip(1).SelectMany(chapter => chapter.Missions).Where(x => !x.Optional).ToList();
        var missions = services.Resolve<MissionFactory>().CreateOrderedMissions(settings, canSkipMission: false);
        // Must be taken before the first action below, as the final check compares against it.
        var before = missions.ToDictionary(mission => mission, mission => mission.CurrentAmount);

        Assert.Equal(GamePhase.SUCCESS, level.Play(["chunks/gate", "chunks/two-gates"], level: 3).End);
        var packs = services.Resolve<ArmoryBoosterPackController>();
        packs.GiftBoosterPack(packs.BestKind, isPremiumPack: false, EGameLocation.cheating);
        packs.GivePackCard(packs.OpenBoosterPack());
        services.Resolve<CurrencyManager>().AddCoins(10_000, EGameLocation.cheating);
        // A task names a fixed card or means the selected card of a type. Tasks with neither give
        // null and drop out at OfType, and Distinct upgrades a shared card once. The query runs
        // along with the loop, so later tasks see cards selected in earlier turns.
        var asked = settings.Select(x => x.TaskSetting).Select(task => task.TargetCardConfig?.Id ?? armory.GetSelectedCard(task.TargetCardType)?.Id);
        foreach (int id in asked.OfType<int>().Distinct())
        {
            var card = armory.GetCard(id)!;
            armory.DiscoverCard(card.Id, EGameLocation.cheating);
            armory.SelectCard(card);
            armory.SpendOnCardLevel(card, card.CurrentPrice, shouldConsumeCoins: true);
        }

        // Collects descriptions rather than a count, so a failure names the missions that stood
        // still.
        Assert.Empty(missions.Where(mission => mission.CurrentAmount <= before[mission]).Select(mission => mission.Description));
    }
}
