/*
 * Hides the home button while the level's own transition runs and shows it again on exit, so the
 * button returns whichever state follows.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>The player rolls on to the next chunk.</summary>
public sealed class ChunkTransitState(ISubphaseManager subphases, LevelManager levels, BattleScreens screens) : IState
{
    /// <summary>
    /// Must be set before the state is entered, because OnEnter hands its value of that moment to
    /// StartTransition.
    /// </summary>
    public Action OnStartDone { get; set; } = null!;

    public void OnEnter()
    {
        screens.ShowHomeButton(false);
        subphases.ChangeSubPhase(GameSubPhase.ROUND_TRANSITION);
        levels.CurrentLevel!.StartTransition(OnStartDone);
    }

    public void OnExit() => screens.ShowHomeButton(true);
}
