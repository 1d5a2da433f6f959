namespace Tumbrix.Core;

/// <summary>One state at a time. Once the game begins to quit, nothing moves any more: no state is left, and none entered.</summary>
public sealed class FiniteStateMachine
{
    private IState? m_CurrentState;

    public IState? CurrentState => App.IsQuitting ? null : m_CurrentState;

    public void SetCurrentState(IState state)
    {
        if (App.IsQuitting || state == m_CurrentState)
            return;
        m_CurrentState?.OnExit();
        m_CurrentState = state;
        state.OnEnter();
    }

    public void Stop()
    {
        if (App.IsQuitting || m_CurrentState is not { } state)
            return;
        state.OnExit();
        m_CurrentState = null;
    }
}
