using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>The player steers and shoots.</summary>
public sealed class ChunkPlayingNormalState(ISubphaseManager subphases) : IState
{
    public void OnEnter() => subphases.ChangeSubPhase(GameSubPhase.ROUND_PLAY);

    public void OnExit() { }
}
