using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>The player steers and shoots.</summary>
public sealed class ChunkPlayingNormalState(ISubphaseManager subphases, IBattleScreens screens) : IState
{
    public void OnEnter()
    {
        subphases.ChangeSubPhase(GameSubPhase.ROUND_PLAY);
        screens.ShowNormalState();
    }

    public void OnExit() { }
}
