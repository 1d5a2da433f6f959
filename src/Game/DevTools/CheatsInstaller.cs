using Tumbrix.Core;

namespace Tumbrix.DevTools;

/// <summary>The pages and keys that belong to no feature. It comes before the features, whose installers read the cheat records.</summary>
public sealed class CheatsInstaller : Installer
{
    public override void Install(Bindings b)
    {
        if (!Device.IsDevelopment)
            return;
        var cheats = b.Get<CheatsManager>();
        cheats.Menu = new Template<CheatsMenu>();
        cheats.AddDebugPanelOption(new DebugPanelCustomOptions(Content.All<CheatConfiguration>()));
        b.BindDebugPage<GeneralOptions>();
        b.BindDebugPage<ScreenOptions>();
        b.BindDebugPage<GameplayCheats>();
        b.BindDebugPage<AutoplayCheats>();
        b.BindDebugPage<ArenaCheats>();
        b.BindDebugPage<OpponentWeightChanger>();
        b.BindDebugPage<QualityCheats>();
        b.BindDebugPage<TumbrixCustomDebugger>();
        b.Bind<LocalizationDebugger>();
    }
}
