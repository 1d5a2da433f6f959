/*
 * Loads the level's scene on entry and unloads it on exit, passing the end of play on to the flow.
 */
using Tumbrix.Battle;

namespace Tumbrix.Core;

/// <summary>A level, in a scene of its own.</summary>
public sealed class GameplayState : IState
{
    /// <summary>
    /// Must be set before OnEnter and stay unchanged until OnExit, which has to remove the same
    /// delegate.
    /// </summary>
    public Action TransitionCallback { get; set; } = null!;

    public void OnEnter()
    {
        GameplayFlow.OnGameplayFinished += TransitionCallback;
        Scenes.Load(SceneNumbers.Gameplay).Completed += load => Scenes.Active = load.Scene;
    }

    public void OnExit()
    {
        GameplayFlow.OnGameplayFinished -= TransitionCallback;
        Scenes.Unload(SceneNumbers.Gameplay);
    }
}
