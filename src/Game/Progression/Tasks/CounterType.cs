/*
 * Selects in CounterFactory which signal feeds a task's counter. Records of tasks keep the number,
 * so changing one would turn saved tasks into tasks of another kind.
 */
namespace Tumbrix.Progression;

/// <summary>What a task counts. Saved as its number.</summary>
public enum CounterType
{
    KillEnemies = 0,
    WinRounds = 1,
    CollectResources = 2,
    CollectShields = 3,
    CollectCoins = 4,
    CollectStars = 5,
    CompleteBaseSegments = 6,
    CompleteBase = 7,
    UpgradeCard = 8,
    CollectCards = 9,
    CompletePiggyRace = 10,
    WinPiggyRace = 11,
    MaxAllCards = 12,
    WinSeason = 13,

    /// <summary>Whoever owns the task sets its count.</summary>
    External = 14,

    DestroyTower = 15,
    PlayRound = 16,
    OpenBoosterPack = 17,
    /// <summary>
    /// Mirrors the card's level, while UpgradeCard adds one for each level-up within a card type.
    /// </summary>
    UpgradeConcreteCardToLevel = 18,
    EquipCard = 19,
    SpendCoinsOnCardUpgrade = 20,
    BreakShields = 21,
    CustomizeProfile = 22,
    LogIn = 23,
    CompleteTargetDiorama = 24,
    CompleteBuildingJob = 25,
    UpgradeBuilding = 26,
}
