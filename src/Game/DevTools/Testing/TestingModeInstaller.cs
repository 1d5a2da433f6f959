using Tumbrix.Core;

namespace Tumbrix.DevTools;

/// <summary>The testing-mode screen and the cheats menu.</summary>
public sealed class TestingModeInstaller : Installer
{
    public override void Install(Bindings b)
    {
        if (Device.IsDevelopment)
            b.Bind<TestingRounds>();
        b.BindDebugPage<TestingModeCheats>();
    }
}

public sealed class TestingModeCheats(CheatsManager cheats)
{
    public bool ShowDeveloperButtons
    {
        get => cheats.ShowsButtons;
        set => cheats.ShowsButtons = value;
    }
}
