using Tumbrix.Battle;
using Tumbrix.Core;

namespace Tumbrix.Minigames;

/// <summary>The player digs. No ultimate helps him here, so the screen is never asked for its bar.</summary>
public sealed class CastleRaidMinigameChunksPlayingState(ISubphaseManager subphases, IBattleScreens screens) : IState
{
    public void OnEnter()
    {
        subphases.ChangeSubPhase(GameSubPhase.ROUND_PLAY);
        screens.ShowHomeButton(true);
        screens.OnChunkStarted();
    }

    public void OnExit()
    {
        screens.ShowHomeButton(false);
        screens.OnChunkCompleted();
    }
}
