using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>What crowds and elements of the arena need in the scene where they live.</summary>
public sealed class CrowdInstaller : Installer
{
    public override void Install(Bindings b)
    {
        WorldLog.Error = text => Log.Error(text);
        b.FromScene<GameControllerBridge>();
        b.Bind<EffectPools>();
        b.Bind<CrowdWaves>();
    }
}
