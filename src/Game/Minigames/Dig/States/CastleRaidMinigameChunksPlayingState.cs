using Tumbrix.Battle;
using Tumbrix.Core;

namespace Tumbrix.Minigames;

/// <summary>The player digs. No ultimate helps him here, so the screen is never asked for its bar.</summary>
public sealed class CastleRaidMinigameChunksPlayingState(ISubphaseManager subphases, BattleScreens screens, Standstill standstill, Lifetime lifetime)
    : IState
{
    private Lifetime? m_Stay;

    public void OnEnter()
    {
        subphases.ChangeSubPhase(GameSubPhase.ROUND_PLAY);
        screens.ShowHomeButton(true);
        screens.OnChunkStarted();
        standstill.Allow(m_Stay = new(lifetime));
    }

    public void OnExit()
    {
        m_Stay?.Dispose();
        screens.ShowHomeButton(false);
        screens.OnChunkCompleted();
    }
}
