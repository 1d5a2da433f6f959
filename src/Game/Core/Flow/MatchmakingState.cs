namespace Tumbrix.Core;

/// <summary>Chooses the next level and its rival.</summary>
public sealed class MatchmakingState : IState
{
    public Action FinishCallback { get; set; } = null!;

    public void OnEnter()
    {
        Scenes.Unload(SceneNumbers.Meta);
        FinishCallback();
    }

    public void OnExit() { }
}
