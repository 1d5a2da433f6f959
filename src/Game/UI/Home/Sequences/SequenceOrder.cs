namespace Tumbrix.UI;

/// <summary>Everything that is shown when the player comes home, in this order. Two moments in between decide where it is shown.</summary>
public enum SequenceOrder
{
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

    /// <summary>The home page comes. What stood above was shown without it; what follows is shown over it.</summary>
    HomePageComes,

    PreludePresentation,
    BattlePresentation,

    /// <summary>The player has arrived. What follows is shown whenever the home page is there.</summary>
    Arrived,

    /// <summary>Before anything that takes time: a new duel waits for it, also when the player begins one battle after the other.</summary>
    DuelResult,

    /// <summary>At once, and it holds up nobody: who begins the next battle soon has seen what the last one did to his streak.</summary>
    WinStreakWidget,

    FirstAdExplanation,
    Shields,
    Gifts,
    GodTierJoin,
    GodTierResult,
    Achievements,
    PresentHuntSummary,
    PresentHuntWidget,
    PreludeWidget,
    LoadoutChallengeWidget,
    CollectChallengeWidget,
    SpaceRaceWidget,
}
