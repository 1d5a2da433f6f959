/*
 * Builds the states of the game's flow: the menu state is made once and reused, the other two anew
 * on each call, with their callback set before the caller gets them.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shell;

public sealed class GameStages(ProgressionManager progression, UIFrame frame, PlayerPreparation preparation, Instantiator instantiator) : IGameStages
{
    public bool IsFirstGame => progression.IsFTUE;

    public IState MainMenu { get; } = instantiator.New<MainMenuState>();

    public bool Open()
    {
        frame.Init(instantiator);
        // False means that the preparation has taken over.
        return !preparation.TakesOver(instantiator);
    }

    public IState MatchMaking(Action onDone)
    {
        var state = instantiator.New<MatchmakingState>();
        state.FinishCallback = onDone;
        return state;
    }

    public IState Level(Action onOver)
    {
        var state = instantiator.New<GameplayState>();
        state.TransitionCallback = onOver;
        return state;
    }
}
