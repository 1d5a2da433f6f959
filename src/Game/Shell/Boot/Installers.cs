using Tumbrix.Armory;
using Tumbrix.Backend;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.DevTools;
using Tumbrix.Events;
using Tumbrix.Meta;
using Tumbrix.Minigames;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.Social;
using Tumbrix.UI;

namespace Tumbrix.Shell;

/// <summary>
/// Who binds what, in which scene. Each feature has one line here: below Core, unless the start itself needs it.
/// Its installer binds the real manager or the null one.
/// </summary>
internal static class Installers
{
    /// <summary>Lives as long as the process.</summary>
    public static Installer[] Process => [new LocalServices(), new ProcessInstaller()];

    /// <summary>Seen by every scene; built anew by a reload.</summary>
    public static Installer[] Boot =>
        [new BaseInstaller(), new ServerAndDataInstaller(), new AccountsInstaller(), new DlcInstaller(), new ForceUpdateInstaller()];

    public static Installer[] Core =>
        [
            new CheatsInstaller(),
            new UIInstaller(),
            new MainMenuInstaller(),
            new ManagerInstallers(),
            new MusicInstaller(),
            new StaticShadersWarmerInstaller(),
            new MobsInstaller(),
            new CannonInstaller(),
            new ChampionsInstaller(),
            new UltimatesInstaller(),
            new PowerUpsInstaller(),
            new LevelInstaller(),
            new DigInstaller(),
            new DioramaInstaller(),
            new ConstructionInstaller(),
            new ArmoryInstaller(),
            new ArmoryScreensInstaller(),
            new RewardsInstaller(),
            new RewardViewsInstaller(),
            new TasksInstaller(),
            // The player
            new BoosterPacksInstaller(),
            new DecksInstaller(),
            new ChampionsLeagueInstaller(),
            new ProfileInstaller(),
            new CustomizationInstaller(),
            new AchievementsInstaller(),
            // Home
            new DeepLinkingInstaller(),
            new RemoteMessagingInstaller(),
            new BattlePresentationInstaller(),
            new DioramaJourneyInstaller(),
            new CityInstaller(),
            // Other players
            new PvpInstaller(),
            new InviteFriendsInstaller(),
            new UserGiftingInstaller(),
            // Events
            new PreludeSeasonInstaller(),
            new SeasonsInstaller(),
            new DailyBonusInstaller(),
            new PiggyRaceInstaller(),
            new MobWarsInstaller(),
            new GodTierInstaller(),
            new StoryModeInstaller(),
            new PresentHuntInstaller(),
            new WinStreakInstaller(),
            new CollectChallengeInstaller(),
            new LoadoutChallengeInstaller(),
            // The shop
            new AdsInstaller(),
            new SkipetsInstaller(),
            new ProductsInstaller(),
            new ShopInstaller(),
            new ShopCardsOfferInstaller(),
            new RouletteInstaller(),
            new PromoCodeInstaller(),
            new VipInstaller(),
            new BannerNoAdsInstaller(),
            new NoAdsCampaignsInstaller(),
            // These two stand between the play button and the level, in this order.
            new OfflineModeInstaller(),
            new FirstAdExplanationInstaller(),
            new InAppOffersInstaller(),
            new EndlessIapInstaller(),
            // For developers
            new TestingModeInstaller(),
        ];

    public static Installer[] Meta => [];

    public static Installer[] Gameplay => [new GameplayInstaller()];
}
