namespace Tumbrix.Progression;

/// <summary>Says when a task may progress, and when it begins anew.</summary>
public interface IConditionBase : IDisposable
{
    bool IsFulfilled();

    /// <summary>A step is about to count: all conditions hold.</summary>
    void OnStep() { }

    event Action OnReset;

    /// <summary>Its part of the task's text.</summary>
    string DescriptionParameter { get; }

    SerializableCondition ToSerializable();
}
