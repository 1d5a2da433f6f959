namespace Tumbrix.Core;

/// <summary>A scene with all the game's services and a prepared player: the component stands in place of the main menu. --player names another one.</summary>
public sealed class PlayerShowcaseAttribute(string name, string player) : ShowcaseAttribute(name)
{
    public override bool StartsPlayer => true;

    public override void Open(Action<Builder> build, Action start)
    {
        App.Player ??= player;
        start();
        Scenes.Define(SceneNumbers.Meta, Name, parent: SceneNumbers.Core, build: build);
        Scenes.ProcessService<PlayerPreparation>()!.Scene = services =>
        {
            services.Resolve<PreloadLoadingScreenHandle>().Destroy();
            Scenes.Load(SceneNumbers.Meta);
        };
    }
}
