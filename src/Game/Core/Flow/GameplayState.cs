namespace Tumbrix.Core;

/// <summary>A level, in a scene of its own.</summary>
public sealed class GameplayState : IState
{
    public Action TransitionCallback { get; set; } = null!;

    public void OnEnter() => Scenes.Load(SceneNumbers.Gameplay).Completed += load => Scenes.Active = load.Scene;

    public void OnExit() => Scenes.Unload(SceneNumbers.Gameplay);
}
