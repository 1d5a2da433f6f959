/*
 * Listens for settled levels from construction until disposal and raises OnReset when one ends in
 * Fail, on which TaskBase sets its count back to zero. It never holds back a step itself, so
 * IsFulfilled is always true.
 */
using Tumbrix.Battle;

namespace Tumbrix.Progression;

/// <summary>A defeat begins the task anew.</summary>
public sealed class ConditionDontLose : IConditionBase
{
    private readonly Lifetime m_Lifetime = new();

    public ConditionDontLose(GameEventsDispatcher gameEvents) => gameEvents.OnLevelSettled.Listen(m_Lifetime, Heard);

    public event Action? OnReset;

    public string DescriptionParameter => "";

    public bool IsFulfilled() => true;

    public SerializableCondition ToSerializable() => new SerializableDontLoseCondition();

    public void Dispose() => m_Lifetime.Dispose();

    private void Heard(EndGameReason end)
    {
        if (end == EndGameReason.Fail)
            OnReset?.Invoke();
    }
}
