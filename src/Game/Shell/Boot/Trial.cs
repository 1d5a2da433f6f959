using Tumbrix.Core;
using Tumbrix.Data;
using Tumbrix.Events;
using Tumbrix.UI;

namespace Tumbrix.Shell;

/// <summary>
/// All the game's services and screens, by the game's own installers, for a showcase or a test: a new player who is offline, of whom
/// nothing is saved, and whom no flow leads anywhere. The level's scene and the meta scene are defined, for whoever wants to load them.
/// </summary>
/// <param name="replacements">Binds, with <c>Replaces()</c>, what shall stand in for a service of the game.</param>
public class Trial(Action<Bindings>? replacements) : Backdrop
{
    public Trial()
        : this(null) { }

    /// <summary>Without it the player is past the chapters, which keep the season and the challenges from him.</summary>
    public bool HasPrelude { get; init; }

    public override int Load()
    {
        GameStart.DefineScenes(boot: b => b.Use<GameLoadingScreen>(screen => screen.Active = false));
        Scenes.Load(SceneNumbers.FirstBoot).Completed += load => LoadRecords(load.Scene!.Instantiator);
        Scenes.Load(SceneNumbers.Core, Replace).Completed += load => load.Scene!.Instantiator.Resolve<UIFrame>().Init(load.Scene.Instantiator);
        return SceneNumbers.Core;
    }

    private void LoadRecords(Instantiator boot)
    {
        boot.Resolve<DataManager>().LoadDefaults();
        boot.Resolve<PreludeSeasonData>().Finished = !HasPrelude;
    }

    private void Replace(Bindings b)
    {
        b.Bind<GameFlowManager>().Interfaces().Self().Args(false).Replaces();
        replacements?.Invoke(b);
    }
}
