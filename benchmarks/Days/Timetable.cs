/*
 * Lists the features with the day on which each is due and the names that give it away on screen.
 * The table is plain data in order of days, and IsOnTime judges the day on which a feature was
 * really met against the day planned for it.
 */
using Tumbrix.Shell;

namespace Tumbrix.Bench.Days;

/// <summary>When the regular player is meant to meet each feature, and the screens or widgets by which one knows that he has.</summary>
public static class Timetable
{
    /// <summary>
    /// IsOnTime allows the same distance early and late: three days, or a fifth of Day in whole
    /// numbers once that is more. Day 19 still gives 3, day 20 gives 4 and so 16 to 24, and day 40
    /// gives 8 and so 32 to 48.
    /// </summary>
    public sealed record Feature(int Day, string Name, params string[] Signs)
    {
        /// <summary>An event waits for its day of the week, and what comes late depends on all before it.</summary>
        public bool IsOnTime(int day) => Math.Abs(day - Day) <= Math.Max(3, Day / 5);
    }

    /// <summary>
    /// A sign is a bare name or a path to a widget within its screen, such as
    /// SuccessScreen/Multiply. A feature can have several signs, as the shop buttons do.
    /// </summary>
    public static readonly Feature[] Features =
    [
        new(1, "packs", "BoosterPackOpeningSelector"),
        new(1, "league", "ChampionsLeaguePopup"),
        new(1, "achievements", "AchievementToastNotification"),
        new(1, "decks", "DecksController"),
        new(1, "journey", "DioramaJourneyButton"),
        new(1, "power-ups", "PowerUpsSelectorScreen"),
        new(1, "prelude", "PreludeSeasonWidget"),
        new(1, "ultimates", "ChampionUltimateBar"),
        new(2, "multiplier", "SuccessScreen/Multiply"),
        new(2, "attacks", "ReceivedAttacksBannerScreen"),
        new(2, "shields", "PlayerShieldUI"),
        new(2, "letters", "GodTierInviteScreen"),
        new(3, "roulette", "BoosterRouletteScreen"),
        new(3, "gifts", "GiftPopup"),
        new(4, "new footer", "NavBarSmall"),
        new(4, "win streak", "WinStreakWidget"),
        new(4, "dig game", "CastleRaidMinigameController"),
        new(5, "season", "SeasonsScreen"),
        new(5, "daily bonus", "DailyBonusWidget"),
        new(6, "race", "PiggyRaceProgressWidget"),
        new(7, "collect", "CollectChallengeWidget"),
        new(8, "loadout", "LoadoutChallengeWidget"),
        new(11, "invitations", "Celebration/Invite"),
        new(12, "present hunt", "PresentsHuntsPopup"),
        new(13, "space race", "SpaceRaceLaunchScreen"),
        new(13, "interstitials", "FirstAdExplanationPopup"),
        new(13, "shop buttons", "LobbarNoAdsButton", "PremiumOfferButton"),
        new(15, "city", "CityController"),
        new(17, "team war", "DuelWidget"),
        new(17, "endless offer", "EndlessIapHomeScreenButtonSelector"),
        new(19, "VIP", "VipButton"),
        new(20, "story", "StoryModeChapterScreen"),
        new(21, "offers", "OfferScreenBase"),
        new(23, "banner", "BannerStrip"),
        new(40, "god tier", "GodTierJoinScreen"),
    ];
}
