/*
 * Starts the whole game to check that a popup opened in the boot scene is drawn above the loading
 * picture and is still open once the core scene has come. For this the popup's entry is moved from
 * the common screens to the base ones, which are marked for the boot, before GameStart.Run is
 * called.
 */
using Tumbrix.Core;
using Tumbrix.Shell;
using Tumbrix.UI;

namespace Tumbrix.Tests;

public sealed class BootScreensTests
{
    [Fact]
    public void A_popup_of_the_boot_lies_over_the_loading_picture_and_outlasts_the_start()
    {
        using var run = Headless.Start();
        var common = Content.Get<ScreenInfoGroup>("screens/common")!.Layers.Find(l => l.LayerId == ELayerId.Popups)!;
        var popup = common.Screens.Find(s => s.Prefab.Class == typeof(ConfirmationPopup))!;
        common.Screens.Remove(popup);
        var early = Content.Get<ScreenInfoGroup>("screens/base")!;
        early.AtBoot = true;
        early.Layers.Add(new() { LayerId = ELayerId.Popups, Screens = [popup] });
        GameStart.Run();
        run.Frames();
        var boot = Scenes.Find(SceneNumbers.FirstBoot)!.Instantiator;
        var frame = boot.Resolve<UIFrame>();
        frame.Open<ConfirmationPopup>(new ConfirmationPopupProperties("Update", "", null));
        Assert.True(frame.MainCanvas.Order > boot.Resolve<GameLoadingScreen>().Below<Canvas>()!.Order);
        // Gives loading up to 500 rounds, so a start that hangs ends in a failed assertion. The 30
        // frames after it would reveal a popup closed late in the change of scenes.
        for (int i = 0; i < 500 && Scenes.Find(SceneNumbers.Core) is null; i++)
            run.Frames();
        run.Frames(30);
        Assert.True(Scenes.Find(SceneNumbers.Core) is not null && frame.IsOpen<ConfirmationPopup>());
    }
}
