namespace Tumbrix.UI;

/// <summary>The order of everything that is shown when the player comes home, whoever starts first.</summary>
public enum SequenceOrder
{
    // Before the home page
    RevengedAttack,
    Construction,
    JourneyChest,
    UnlockedCards,
    BoosterPacks,
    RaceResult,
    ReceivedAttacks,
    CompletedWar,
    Story,
    SeasonSummary,
    EndSeasonPromo,
    NewSeason,
    VipSkipTickets,
    VipDailyRewards,

    // Over the home page, on arrival
    PreludePresentation,
    BattlePresentation,

    // On the home page, whenever it is shown
    PromisedRevenge,
    FirstAdExplanation,
    Shields,
    Gifts,
    GodTierJoin,
    GodTierResult,
    DuelResult,
    Achievements,
    PresentHuntSummary,
    PresentHuntWidget,
    PreludeWidget,
    LoadoutChallengeWidget,
    CollectChallengeWidget,
    SpaceRaceWidget,
    WinStreakWidget,
}
