using Tumbrix.Core;
using Tumbrix.Social;

namespace Tumbrix.UI;

/// <summary>The one way from the main menu into the next level: for the play button, the answer to an attack, and developers.</summary>
public sealed class PlayDoor
{
    private readonly IReadOnlyList<IGameStartGate> m_Gates;
    private readonly Lazy<GameFlowManager> m_Flow;
    private Action<Action>? m_Instead;

    public PlayDoor(IReadOnlyList<IGameStartGate> gates, Lazy<GameFlowManager> flow, TruePvpManager pvp)
    {
        m_Gates = gates;
        m_Flow = flow;
        pvp.SetStartGameplayAction(Attack);
    }

    /// <summary>Somebody wants to play, whether a gate holds him or not.</summary>
    public Signal OnPlay { get; } = new();

    /// <param name="onGameStarted">Called when no gate is left before the level.</param>
    public void Play(Action? onGameStarted = null) =>
        Enter(() =>
        {
            onGameStarted?.Invoke();
            if (m_Instead is { } instead)
                instead(m_Flow.Value.GoGamePlay);
            else
                m_Flow.Value.GoGamePlay();
        });

    /// <summary>For a feature, which may call what it is given to start the level. Null: as usual.</summary>
    public void TakeOver(Action<Action>? instead) => m_Instead = instead;

    /// <summary>Against a rival whom the player has picked and paid for: no feature may find him another one first.</summary>
    private void Attack(Action onGameStarted) =>
        Enter(() =>
        {
            onGameStarted();
            m_Flow.Value.GoGamePlay();
        });

    private void Enter(Action start)
    {
        OnPlay.Invoke();
        PassGate(0, start);
    }

    private void PassGate(int gate, Action start)
    {
        if (gate == m_Gates.Count)
            start();
        else if (!m_Gates[gate].Holds(() => PassGate(gate + 1, start)))
            PassGate(gate + 1, start);
    }
}
