using Tumbrix.Battle;

namespace Tumbrix.Progression;

/// <summary>A defeat begins the task anew.</summary>
public sealed class ConditionDontLose : IConditionBase
{
    private readonly GameEventsDispatcher m_GameEvents;

    public ConditionDontLose(GameEventsDispatcher gameEvents)
    {
        m_GameEvents = gameEvents;
        gameEvents.onGamePhaseChanged += OnPhaseChanged;
    }

    public event Action? OnReset;

    public string DescriptionParameter => "";

    public bool IsFulfilled() => true;

    public SerializableCondition ToSerializable() => new SerializableDontLoseCondition();

    public void Dispose() => m_GameEvents.onGamePhaseChanged -= OnPhaseChanged;

    private void OnPhaseChanged(GamePhase phase)
    {
        if (phase == GamePhase.FAILURE)
            OnReset?.Invoke();
    }
}
