using Tumbrix.Core;
using Tumbrix.Events;

namespace Tumbrix.Battle;

/// <summary>Loads what play must not wait for, while the match is still being presented.</summary>
public sealed class GameplayLoadingState(GameplayFlow flow, RoundManager rounds, IBattleScreens screens, IWinStreak winStreak) : IState
{
    private bool m_Loaded, m_AnimationDone;

    public Action OnLoadingDone { get; set; } = null!;

    public void OnEnter()
    {
        flow.Run(Load());
        screens.WhenMatchIsPresented(() =>
        {
            m_AnimationDone = true;
            StartGameplay();
        });
        winStreak.RequestFlagReset(rounds.CurrentRound!.LevelConfig.SupportWinStreak);
    }

    public void OnExit() { }

    private IEnumerator<Wait> Load()
    {
        yield return Wait.Frame;
        yield return Crowd.Load();
        m_Loaded = true;
        StartGameplay();
    }

    private void StartGameplay()
    {
        if (!m_Loaded || !m_AnimationDone) return;
        screens.CloseMatch();
        OnLoadingDone();
    }
}
