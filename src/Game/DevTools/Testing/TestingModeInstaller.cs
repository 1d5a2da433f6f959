/*
 * Binds the testing mode on development devices and its debug page everywhere. There, the entry
 * waits for the main menu to be created and adds the test button to the play button's selector.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>The testing mode, where a developer plays levels of his choice, and its button on the home page.</summary>
public sealed class TestingModeInstaller : Installer
{
    public override void Install(Bindings b)
    {
        if (Device.IsDevelopment)
        {
            // The button that the entry adds leads to a screen that injects TestingRounds, so both
            // are bound under one condition.
            b.Bind<TestingRounds>();
            b.Bind<TestingModeEntry>().Interfaces();
        }
        b.BindDebugPage<TestingModeCheats>();
    }
}

public sealed class TestingModeEntry(UIFrame frame) : IInitialize
{
    public void Initialize() => frame.AddEventForScreen<MainMenuScreen>(OnScreenEvent.Created, screen =>
        {
            var play = ((MainMenuScreen)screen).HomeScreen.PlayButtonSelector;
            play.Instantiator.Create<TestingModeButton>(play);
        });
}

/// <summary>
/// Sets the same flag that the test button reads in each update.
/// </summary>
public sealed class TestingModeCheats(CheatsManager cheats)
{
    public bool ShowDeveloperButtons
    {
        get => cheats.ShowsButtons;
        set => cheats.ShowsButtons = value;
    }
}
