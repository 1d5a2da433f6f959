using System.Globalization;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.UI;

namespace Tumbrix.Shell;

/// <summary>Defines the scenes and loads the first.</summary>
public static class GameStart
{
    public static void Run()
    {
        // Prices and dates are then written as the texts around them.
        CultureInfo.CurrentCulture = Localization.Culture;
        if (Files.FindLockedFolder() is { } folder)
        {
            // Without what is in there he would begin anew.
            Scenes.Define(SceneNumbers.FirstBoot, "Boot", build: b =>
            {
                b.Use(out GameLoadingScreen screen);
                screen.SetText(Localization.GetFormattedTranslation("Boot_NoAccess", folder));
            });
            Scenes.Load(SceneNumbers.FirstBoot);
            return;
        }
        DefineScenes(boot: b => b.Use<GameLoadingScreen>().Use<Preload>().Use<TrustedTime>());
        // On fixed time nobody feels the compiler, and most of that code never runs.
        if (!Time.IsFixed)
            CodeWarmUp.Start();
        Scenes.Load(SceneNumbers.FirstBoot);
    }

    internal static void DefineScenes(Action<Builder> boot)
    {
        Scenes.DefineProcess(Installers.Process);
        // The frame of screens is there from the first moment: the start itself may have something to say.
        Scenes.Define(SceneNumbers.FirstBoot, "Boot", installers: Installers.Boot, build: b =>
        {
            boot(b);
            b.Use(new Template<UIFrame>(f => f.Settings = Content.Get<UISettings>("ui/frame")!));
        });
        Scenes.Define(SceneNumbers.SecondBoot, "SecondBoot", parent: SceneNumbers.FirstBoot, build: b => b.Use<SecondPreload>());
        Scenes.Define(SceneNumbers.Core, "Core", parent: SceneNumbers.FirstBoot, installers: Installers.Core);
        Scenes.Define(SceneNumbers.Meta, "Meta", parent: SceneNumbers.Core, installers: Installers.Meta, build: b => b.Use<MetaLoader>());
        Scenes.Define(SceneNumbers.Gameplay, "Gameplay", parent: SceneNumbers.Core, installers: Installers.Gameplay, build: b =>
            b.Use<BattleScene>()
        );
        Scenes.Define(SceneNumbers.SpecialOffer, "SpecialOffer", parent: SceneNumbers.Core, installers: [new CrowdInstaller()], build: b =>
            b.Use<SpecialOfferPlayerController>()
        );
    }
}
