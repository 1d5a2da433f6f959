/*
 * Reads the player's progress, currencies, events and cards from their separate stores and
 * flattens them into named numbers that two runs can be compared by. Nothing is cached or changed
 * here: each count reads the stores anew and returns its own dictionary.
 */
using Tumbrix.Armory;
using Tumbrix.Events;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.Social;

namespace Tumbrix.DevTools;

/// <summary>Counts what the player has won and bought, for tests that hold one run of the game against another.</summary>
public sealed class Possessions(
    PlayerData player,
    DioramaProgressData diorama,
    CityData city,
    SkipetsData tickets,
    SeasonsData season,
    InventoryData inventory,
    IAPData purchases,
    AchievementsData achievements,
    StoryModeEventData stories,
    ArmoryManager armory,
    ArmoryBoosterPackController packs,
    ChampionsLeagueManager league,
    IPiggyRaceManager race,
    MobWarsFeatureData war,
    PresentHuntData hunt,
    CollectChallengeData challenge,
    IPlayerShields shields
)
{
    public Dictionary<string, long> Count()
    {
        // Some entries combine several stores, so that an amount is counted wherever it lies: 70
        // bricks held and 30 spent on the segment, with none in the city, make 100. The cast to
        // long comes first, so the brick sum is not computed in int. A missing race or challenge
        // counts as 0, and a story level counts as won from the Completed state upwards.
        var all = new Dictionary<string, long>
        {
            ["level"] = player.Level,
            ["coins"] = player.Coins,
            ["stars"] = player.Stars,
            ["best streak"] = player.AllTimeWinStreaksRecord,
            ["league"] = league.PlayerLeagueTier,
            ["base"] = diorama.DioramaIndex,
            ["segment"] = diorama.DioramaSegmentIndex,
            ["bricks"] = (long)diorama.Resources + diorama.DioramaSegmentSpentResources + city.Resources,
            ["building levels"] = city.Buildings.Sum(building => building.Level),
            ["tickets"] = tickets.OwnedAmount,
            ["season points"] = season.TotalPoints,
            ["season pass"] = season.HasPremium ? 1 : 0,
            ["purchases"] = purchases.IAPProducts.Count,
            ["power-ups"] = Enum.GetValues<EInventoryID>().Sum(inventory.GetItems),
            ["medals"] = achievements.AchievementsSections.Sum(section => section.Achievements.Count(x => x.SerializableTask?.Completed == true)),
            ["story resources"] = stories.Stories.Sum(story => story.StoryResources),
            ["story wins"] = stories.Stories.SelectMany(x => x.Chapters).SelectMany(x => x.Levels).Count(x => x.State >= ELevelState.Completed),
            ["race points"] = race.Race?.PlayerPoints ?? 0,
            ["duel moves"] = war.DuelData.PlayerWins + war.DuelData.PlayerWinsToNotify + war.DuelData.CurrentMoves,
            ["hunt points"] = hunt.Points,
            ["hunt box"] = hunt.BoxIndex,
            ["challenge points"] = challenge.CollectedResources + (challenge.ChallengeData?.CurrentAmount ?? 0),
            ["packs"] = packs.CollectedBoosterPacksAmount,
            ["shields"] = shields.SavedShieldsCount,
            ["copies"] = armory.Cards.Sum(armory.GetNumberOfCards),
            ["blueprints"] = armory.Cards.Sum(card => card.Blueprints),
        };
        // Usable cards add an entry each, with the level under a key such as "card 7". The set of
        // keys can therefore differ between two counts, and a comparison has to allow for a key
        // that only one of them has.
        foreach (var card in armory.Cards.Where(card => card.IsUsable))
            all[$"card {card.Id}"] = card.Level;
        return all;
    }
}
