namespace Tumbrix.Core;

/// <summary>The top level of the game: start, main menu, match-making, level, and back.</summary>
public sealed class GameFlowManager : IInitialize
{
    private readonly FiniteStateMachine m_StateMachine = new();
    private readonly InitialState m_InitialState;
    private readonly IState m_MainMenuState,
        m_MatchMakingState,
        m_GameplayState;
    private readonly bool m_StartsItself;

    public GameFlowManager(Instantiator instantiator, IGameStages stages, bool startsItself = true)
    {
        m_StartsItself = startsItself;
        m_InitialState = instantiator.New<InitialState>();
        m_MainMenuState = stages.MainMenu;
        m_MatchMakingState = stages.MatchMaking(SetGamePlay);
        m_GameplayState = stages.Level(SetMainMenu);
        m_InitialState.InitFtue = SetMatchMaking;
        m_InitialState.InitNormal = SetMainMenu;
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
