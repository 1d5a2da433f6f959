using Tumbrix.Data;
using Tumbrix.UI;

namespace Tumbrix.Core;

/// <summary>
/// All the game's services and screens, by the game's own installers, for a showcase or a test: a new player who is offline, of whom
/// nothing is saved, and whom no flow leads anywhere. The level's scene and the meta scene are defined, for whoever wants to load them.
/// </summary>
/// <param name="replacements">Binds, with <c>Replaces()</c>, what shall stand in for a service of the game.</param>
public class Trial(Action<Bindings>? replacements) : Backdrop
{
    public Trial()
        : this(null) { }

    public override int Load()
    {
        GameStart.DefineScenes(boot: b => b.Use<GameLoadingScreen>(screen => screen.Active = false));
        Scenes.Load(SceneNumbers.FirstBoot).Completed += load => load.Scene!.Instantiator.Resolve<DataManager>().LoadDefaults();
        Scenes.Load(SceneNumbers.Core, Replace).Completed += load => load.Scene!.Instantiator.Resolve<UIFrame>().Init(load.Scene.Instantiator);
        return SceneNumbers.Core;
    }

    private void Replace(Bindings b)
    {
        b.Bind<GameFlowManager>().Interfaces().Self().Args(false).Replaces();
        replacements?.Invoke(b);
    }
}
