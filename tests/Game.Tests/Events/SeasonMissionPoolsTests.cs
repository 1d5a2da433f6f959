/*
 * Creates the missions of every container type and then does what they ask for: wins a level,
 * opens a pack and buys card levels. The missions have to exist before the first of these steps,
 * since they count what happens while they are there. Each must have moved by the end.
 */
using Tumbrix.Armory;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;

namespace Tumbrix.Tests;

/// <summary>The missions that the game ships.</summary>
public sealed class SeasonMissionPoolsTests : FreshWorld
{
    [Fact]
    public void Each_of_them_moves_when_the_player_wins_a_level_opens_a_pack_and_improves_his_cards()
    {
        using var run = Headless.Start(seed: 1);
        var level = new LevelTrial(run);
        var services = Scenes.Find(SceneNumbers.Core)!.Instantiator;
        var pools = Content.Get<SeasonConfigMissions>("seasons/missions")!;
        var settings = Enum.GetValues<SeasonMissionsContainerType>().SelectMany(type => pools.GetConfigForType(type).Missions);
        var missions = services.Resolve<MissionFactory>().CreateOrderedMissions(settings, canSkipMission: true);

        Assert.Equal(GamePhase.SUCCESS, level.Play(["chunks/gate", "chunks/two-gates"], level: 3).End);
        var packs = services.Resolve<ArmoryBoosterPackController>();
        packs.GiftBoosterPack(packs.BestKind, isPremiumPack: false, EGameLocation.cheating);
        packs.GivePackCard(packs.OpenBoosterPack());
        var armory = services.Resolve<ArmoryManager>();
        // Pays for the card levels bought below.
        services.Resolve<CurrencyManager>().AddCoins(10_000, EGameLocation.cheating);
        foreach (var card in armory.GetUnlockedCards())
            armory.SpendOnCardLevel(card, card.CurrentPrice, shouldConsumeCoins: true);

        // Compares descriptions instead of a count, so that a failure names the missions that
        // stood still.
        Assert.Empty(missions.Where(mission => mission.CurrentAmount == 0).Select(mission => mission.Description));
    }
}
