using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>A window of some hours. When the next step comes after its end, the task begins anew with a new window.</summary>
public sealed class ConditionTimeLimit(IDateTimeProvider clock, float hours, DateTime expirationTime) : IConditionBase
{
    private DateTime m_ExpirationTime = expirationTime;

    public event Action? OnReset;

    /// <summary>Of the window that is open; zero when none is.</summary>
    private TimeSpan RemainingTime => m_ExpirationTime > clock.Now ? m_ExpirationTime - clock.Now : TimeSpan.Zero;

    public string DescriptionParameter =>
        RemainingTime > TimeSpan.Zero
            ? LocalizedRemainingTime.GetLocalizedTimeFor(RemainingTime, FormatStyle.TwoFromDayToSecond)
            : LocalizedRemainingTime.GetLocalizedTimeFromSeconds((int)TimeSpan.FromHours(hours).TotalSeconds);

    public bool IsFulfilled() => true;

    public void OnStep()
    {
        if (m_ExpirationTime > clock.Now)
            return;
        OnReset?.Invoke();
        m_ExpirationTime = clock.Now.AddHours(hours);
    }

    public SerializableCondition ToSerializable() => new SerializableTimeLimitCondition { ExpirationTime = m_ExpirationTime, Hours = hours };

    public void Dispose() { }
}
