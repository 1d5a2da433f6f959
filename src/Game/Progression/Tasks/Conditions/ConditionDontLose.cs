using Tumbrix.Battle;

namespace Tumbrix.Progression;

/// <summary>A defeat begins the task anew.</summary>
public sealed class ConditionDontLose : IConditionBase
{
    private readonly GameEventsDispatcher m_GameEvents;

    public ConditionDontLose(GameEventsDispatcher gameEvents)
    {
        m_GameEvents = gameEvents;
        gameEvents.OnLevelSettled += Heard;
    }

    public event Action? OnReset;

    public string DescriptionParameter => "";

    public bool IsFulfilled() => true;

    public SerializableCondition ToSerializable() => new SerializableDontLoseCondition();

    public void Dispose() => m_GameEvents.OnLevelSettled -= Heard;

    private void Heard(EndGameReason end)
    {
        if (end == EndGameReason.Fail)
            OnReset?.Invoke();
    }
}
