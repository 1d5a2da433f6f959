using Tumbrix.Core;

namespace Tumbrix.Meta;

/// <summary>The clock of a job. It goes by the server's time, and looks once a second whether the time is up.</summary>
public sealed class JobTimeCycle(JobConfig config, JobData data, IDateTimeProvider clock, TimedElementsManager timers) : ITimedElement
{
    private Action? m_FinishCallback,
        m_SetRightCallback;

    public DateTime EndTime => StartTime.Plus(TimeSpan.FromSeconds(config.Time));

    /// <summary>What was begun on a clock that was ahead begins now.</summary>
    private DateTime StartTime => data.StartTime > clock.ServerNow ? clock.ServerNow : data.StartTime;

    /// <param name="setRightCallback">A start that a wrong clock had written was changed, and wants to be saved.</param>
    public void Init(Action finishCallback, Action setRightCallback)
    {
        m_FinishCallback = finishCallback;
        m_SetRightCallback = setRightCallback;
        if (data.State == JobState.Running)
            timers.AddForSeconds(this, 1);
    }

    public void Deinit() => timers.RemoveFromSeconds(this, 1);

    public void Start()
    {
        data.StartTime = clock.ServerNow;
        timers.AddForSeconds(this, 1);
    }

    public void Accelerate()
    {
        data.StartTime = StartTime.Plus(TimeSpan.FromSeconds(-config.AccTime));
        UpdateForTime(0);
    }

    public TimeSpan GetRemainingTime() => EndTime > clock.ServerNow ? EndTime - clock.ServerNow : TimeSpan.Zero;

    public bool UpdateForTime(float deltaTime)
    {
        if (data.State != JobState.Running)
            return true;
        if (data.StartTime != StartTime)
        {
            data.StartTime = StartTime;
            m_SetRightCallback?.Invoke();
        }
        if (EndTime > clock.ServerNow)
            return true;
        Deinit();
        m_FinishCallback?.Invoke();
        return true;
    }
}
