namespace Tumbrix.Core;

/// <summary>The top level of the game: start, main menu, match-making, level, and back.</summary>
public sealed class GameFlowManager : IInitialize
{
    private readonly FiniteStateMachine m_StateMachine = new();
    private readonly InitialState m_InitialState;
    private readonly MainMenuState m_MainMenuState;
    private readonly MatchmakingState m_MatchMakingState;
    private readonly GameplayState m_GameplayState;
    private readonly bool m_StartsItself;

    public GameFlowManager(Instantiator instantiator, bool startsItself = true)
    {
        m_StartsItself = startsItself;
        m_InitialState = instantiator.New<InitialState>();
        m_MainMenuState = instantiator.New<MainMenuState>();
        m_MatchMakingState = instantiator.New<MatchmakingState>();
        m_GameplayState = instantiator.New<GameplayState>();
        m_InitialState.InitFtue = SetMatchMaking;
        m_InitialState.InitNormal = SetMainMenu;
        m_MatchMakingState.FinishCallback = SetGamePlay;
        m_GameplayState.TransitionCallback = SetMainMenu;
    }

    /// <summary>Raised each time the flow is sent to the main menu, also when it is there already.</summary>
    public static Signal OnMainMenuEnter { get; } = new();

    public bool IsInMainMenu => m_StateMachine.CurrentState == m_MainMenuState;

    public void Initialize()
    {
        if (m_StartsItself)
            m_StateMachine.SetCurrentState(m_InitialState);
    }

    public void SetMatchMaking() => m_StateMachine.SetCurrentState(m_MatchMakingState);

    public void SetGamePlay() => m_StateMachine.SetCurrentState(m_GameplayState);

    public void SetMainMenu()
    {
        OnMainMenuEnter.Invoke();
        m_StateMachine.SetCurrentState(m_MainMenuState);
    }

    /// <summary>Starts the next level from wherever the player is.</summary>
    public void GoGamePlay() => SetMatchMaking();
}
