using Tumbrix.Armory;
using Tumbrix.Battle;
using Tumbrix.Events;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Core;

/// <summary>
/// Who binds what, in which scene. A feature adds one line here: below Core, unless the start itself needs it.
/// Its installer binds the real manager or the null one.
/// </summary>
internal static class Installers
{
    /// <summary>Lives as long as the process.</summary>
    public static Installer[] Process => [new LocalServices(), new ProcessInstaller()];

    /// <summary>Seen by every scene; built anew by a reload.</summary>
    public static Installer[] Boot => [new BaseInstaller(), new ServerAndDataInstaller(), new DlcInstaller()];

    public static Installer[] Core =>
        [
            new UIInstaller(),
            new MainMenuInstaller(),
            new ManagerInstallers(),
            new MusicInstaller(),
            new MobsInstaller(),
            new CannonInstaller(),
            new ChampionsInstaller(),
            new LevelInstaller(),
            new DioramaInstaller(),
            new ConstructionInstaller(),
            new SeasonPassInstaller(),
            new ArmoryInstaller(),
            new ArmoryScreensInstaller(),
            new RewardsInstaller(),
            new RewardViewsInstaller(),
            new TasksInstaller(),
        ];

    public static Installer[] Meta => [];

    public static Installer[] Gameplay => [new GameplayInstaller()];
}
