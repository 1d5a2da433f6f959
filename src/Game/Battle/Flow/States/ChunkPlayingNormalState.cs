/*
 * Shows the ordinary battle screen and hands its aim request on: Aim informs the ultimate's
 * controller, then runs the callback that ChunkPlayingState sets to switch to aiming.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>The player steers and shoots.</summary>
public sealed class ChunkPlayingNormalState(ISubphaseManager subphases, BattleScreens screens, UltimateProgressController ultimate) : IState
{
    public Action OnUltimateAimTriggered { get; set; } = null!;

    public void OnEnter()
    {
        subphases.ChangeSubPhase(GameSubPhase.ROUND_PLAY);
        screens.ShowNormalState(ultimate, Aim);
    }

    public void OnExit() { }

    private void Aim()
    {
        ultimate.OnUltimateAimTriggered();
        OnUltimateAimTriggered();
    }
}
