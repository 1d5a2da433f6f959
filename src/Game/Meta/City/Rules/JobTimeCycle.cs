using Tumbrix.Core;

namespace Tumbrix.Meta;

/// <summary>The clock of a job. It goes by the server's time, and looks once a second whether the time is up.</summary>
public sealed class JobTimeCycle(JobConfig config, JobData data, IDateTimeProvider clock, TimedElementsManager timers) : ITimedElement
{
    private Action? m_FinishCallback;

    public DateTime EndTime => StartTime.Plus(TimeSpan.FromSeconds(config.Time));

    /// <summary>What was begun on a clock that was ahead begins now.</summary>
    private DateTime StartTime => data.StartTime > clock.ServerNow ? clock.ServerNow : data.StartTime;

    public void Init(Action finishCallback)
    {
        m_FinishCallback = finishCallback;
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
        data.StartTime = StartTime;
        if (EndTime > clock.ServerNow)
            return true;
        Deinit();
        m_FinishCallback?.Invoke();
        return true;
    }
}
