/*
 * Joins a configured goal to the task that counts its progress, and restores both progress and
 * flags from a save if there is one. Progress comes in from the task through OnTaskProgressed and
 * goes out as OnAchievementProgress. ToSerializable writes the state back in the form that the
 * constructor reads.
 */
namespace Tumbrix.Progression;

/// <summary>A goal for good. It goes from locked to completed, to notified by its toast, to presented in detail, and never back.</summary>
public sealed class Achievement
{
    private bool m_IsNotified;

    public Achievement(AchievementConfig config, SerializedAchievement? saved, TaskFactory tasks)
    {
        Config = config;
        // A saved task goes before the configured one, which serves when there is no save or the
        // save holds no task.
        Task = saved?.SerializableTask is { } task ? tasks.CreateTask(task) : tasks.CreateTask(config.TaskSetting);
        Task.OnTaskProgressed += OnTaskProgressed;
        if (saved is null)
            return;
        IsPresented = saved.IsPresented;
        IsNotified = saved.IsNotified;
        // ToSerializable writes the claimed state into this same field, so the two must change
        // together.
        IsRewardsClaimed = saved.IsRewardPending;
        UnlockDate = saved.UnlockDate;
    }

    public event Action? OnAchievementProgress;

    public AchievementConfig Config { get; }

    public TaskBase Task { get; }

    public string Name => Config.AchievementVisualSettings.GetName(Config.TaskSetting);

    public bool IsComplete => Task.IsComplete;

    public bool IsPresented { get; private set; }

    public bool IsNotified
    {
        // Being presented includes being notified, so setting this to false has no visible effect
        // from then on.
        get => m_IsNotified || IsPresented;
        set => m_IsNotified = value;
    }

    public bool IsRewardsClaimed { get; set; }

    /// <summary>Empty while it is locked.</summary>
    public string UnlockDate { get; set; } = "";

    /// <summary>A look at a locked one does not count: its day is still to come.</summary>
    public void MarkPresented() => IsPresented |= IsComplete;

    public SerializedAchievement ToSerializable()
    {
        var task = new SerializableTask();
        task.OverrideValues(Task);
        return new()
        {
            AchievementID = Config.Id,
            SerializableTask = task,
            IsPresented = IsPresented,
            IsNotified = IsNotified,
            UnlockDate = UnlockDate,
            IsRewardPending = IsRewardsClaimed,
        };
    }

    private void OnTaskProgressed()
    {
        // With a target of 10, an amount of 7 is thrown away while 10 stays. The reset is silent
        // so as not to lead back into this handler; the event below is still raised.
        if (Config.SingleCommit && Task.CurrentAmount > 0 && Task.CurrentAmount < Task.TargetAmount)
            Task.Reset(doNotify: false);
        OnAchievementProgress?.Invoke();
    }
}

public sealed record AchievementsSection(AchievementSectionConfig Config, IReadOnlyList<Achievement> Achievements)
{
    public int CompletedAchievements => Achievements.Count(achievement => achievement.IsComplete);
}
