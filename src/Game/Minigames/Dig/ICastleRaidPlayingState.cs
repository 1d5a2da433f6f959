using Tumbrix.Battle;
using Tumbrix.Core;

namespace Tumbrix.Minigames;

/// <summary>Plays a level of the dig game in the place of the arena's.</summary>
public interface ICastleRaidPlayingState : IState
{
    void SetTransitions(GamePlayData gamePlayData, Action onWin, Action onLose, Action onGoHome);
}

/// <summary>There is nothing to dig yet: home again.</summary>
public sealed class NullCastleRaidPlayingState : ICastleRaidPlayingState
{
    private Action m_OnGoHome = null!;

    public void SetTransitions(GamePlayData gamePlayData, Action onWin, Action onLose, Action onGoHome) => m_OnGoHome = onGoHome;

    public void OnEnter() => m_OnGoHome();

    public void OnExit() { }
}
