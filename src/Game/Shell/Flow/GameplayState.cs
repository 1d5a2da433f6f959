/*
 * Loads the gameplay scene on entry, makes it active once it is there, and unloads it on exit.
 */
using Tumbrix.Battle;
using Tumbrix.Core;

namespace Tumbrix.Shell;

/// <summary>A level, in a scene of its own.</summary>
public sealed class GameplayState(Lifetime lifetime) : IState
{
    private Lifetime? m_Stay;

    public Action TransitionCallback { get; set; } = null!;

    public void OnEnter()
    {
        m_Stay = new(lifetime);
        // The callback is read here, so it must be set before the state is entered.
        GameplayFlow.OnGameplayFinished.Listen(m_Stay, TransitionCallback);
        Scenes.Load(SceneNumbers.Gameplay).Completed += load => Scenes.Active = load.Scene;
    }

    public void OnExit()
    {
        m_Stay?.Dispose();
        Scenes.Unload(SceneNumbers.Gameplay);
    }
}
