/*
 * Joins a designer's setting with the running task that counts for it. Progress, conditions and
 * events come straight from the task, texts and icon from the setting; only the claimed flag and
 * the reward are state of the mission itself. Owners listen to the events, check IsClaimable, call
 * Claim and save what ToSerializable returns.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>A task with a reward and a text. Its owner gives the reward, saves it, and disposes it: until then it goes on counting.</summary>
public sealed class MissionBase(MissionSetting setting, TaskBase task, bool canBeSkipped, bool wasClaimed) : IDisposable
{
    private readonly SerializableTask m_SerializableTask = new();

    public event Action? OnMissionProgressed
    {
        // The handler is attached to the task itself, so it hears whatever moves the task, the
        // cheats included.
        add => task.OnTaskProgressed += value;
        remove => task.OnTaskProgressed -= value;
    }

    public event Action? OnMissionCompleted
    {
        add => task.OnTaskCompleted += value;
        remove => task.OnTaskCompleted -= value;
    }

    public int SettingsId => setting.Id;
    public bool IsOptional => setting.Optional;
    public bool CanBeSkipped => canBeSkipped;
    public bool IsClaimed { get; set; } = wasClaimed;
    public RewardDefinition Reward { get; private set; } = setting.Reward;

    public Sprite? MissionIcon => setting.VisualSettings.MissionIcon;
    public string Description => Translate(setting.VisualSettings.MissionLocalizationKey);
    public bool HasHint => setting.VisualSettings.MissionHintLocalizationKey.Length > 0;
    public string Hint => HasHint ? Translate(setting.VisualSettings.MissionHintLocalizationKey) : "";

    public CounterType CounterType => task.CounterType;
    public int TargetCardId => task.TargetCardId;
    public IReadOnlyList<IConditionBase> Conditions => task.Conditions;

    public int CurrentAmount => task.CurrentAmount;
    public int TargetAmount => task.TargetAmount;
    public float Progress => task.Progress;
    public bool IsComplete => task.IsComplete;
    public bool IsClaimable => IsComplete && !IsClaimed;

    /// <summary>The same object every time, brought up to date.</summary>
    public SerializableTask SerializableTask
    {
        get
        {
            // Each read overwrites the one object, so whoever kept it from an earlier read sees
            // the new values too. Records from ToSerializable share it as well.
            m_SerializableTask.OverrideValues(task);
            return m_SerializableTask;
        }
    }

    public SerializableMission ToSerializable() => new(SettingsId, SerializableTask, IsClaimed, CanBeSkipped);

    /// <summary>
    /// Replaces the reward for this object only. ToSerializable doesn't carry it, so a mission made
    /// again from its record starts with the setting's reward.
    /// </summary>
    public void OverrideRewardDefinition(RewardDefinition reward) => Reward = reward;

    public void OverrideConditions(IEnumerable<IConditionBase> conditions) => task.OverrideConditions(conditions);

    /// <summary>
    /// Sets the flag and no more: it neither checks that the task is complete nor hands out the
    /// reward.
    /// </summary>
    public void Claim() => IsClaimed = true;

    public void Dispose() => task.Dispose();

    internal void CHEAT_ForceComplete() => task.CHEAT_ForceComplete();

    internal void CHEAT_OverrideCurrentAmount(int amount) => task.CHEAT_OverrideCurrentAmount(amount);

    /// <summary>
    /// The abbreviated target takes the place of the task's first parameter, which is skipped; the
    /// others keep their positions, so the second is still {1}.
    /// </summary>
    private string Translate(string key) =>
        Localization.GetFormattedTranslation(key, [NumberAbbreviation.SimpleFormat(task.TargetAmount), .. task.GetDescriptionParameters().Skip(1)]);
}
