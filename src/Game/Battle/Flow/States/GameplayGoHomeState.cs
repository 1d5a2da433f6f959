using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>Covers the screen; then the level's scene can go.</summary>
public sealed class GameplayGoHomeState(BattleScreens screens) : IState
{
    public Action ExitTransition { get; set; } = null!;

    public void OnEnter() => screens.CoverWithLoading(ExitTransition);

    public void OnExit() { }
}
