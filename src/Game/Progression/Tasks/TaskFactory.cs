/*
 * Turns a designer's setting or a saved record into a TaskConfig, and that into a running task
 * with its counter. The first CreateTask decides the amount, the target card and the conditions on
 * the spot; the second copies what was decided earlier, so a loaded task is not rolled again. Both
 * end in Create. IsWithinReach is called by neither, so a caller who cares about it has to ask
 * before creating the task.
 */
using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>Makes tasks, new or as they were saved.</summary>
public sealed class TaskFactory(CounterFactory counters, ConditionFactory conditions, ArmoryManager armory)
{
    /// <param name="difficultyModifier">Times the designer's amount.</param>
    public TaskBase CreateTask(TaskSetting setting, float difficultyModifier = 1)
    {
        // The factor comes after the rounding and is whole: a target of 20 with a modifier of 3
        // becomes 60, still a multiple of the setting's AmountRounder.
        int modifier = setting.CounterType == CounterType.CollectCards ? armory.GetCardMissionModifier() : 1;
        return Create(
            new(
                setting.CounterType,
                setting.CalculateTargetAmount(difficultyModifier) * modifier,
                TargetCardOf(setting),
                setting.TargetCardType,
                setting.TargetBuildingId,
                setting.SeasonData,
                setting.ConditionList.ConvertAll(conditions.CreateCondition)
            ),
            count: null,
            completed: false
        );
    }

    /// <summary>
    /// Saved conditions whose inner Condition is null are dropped, so the task may have fewer
    /// conditions than its record.
    /// </summary>
    public TaskBase CreateTask(SerializableTask saved) =>
        Create(
            new(
                saved.CounterType,
                saved.TargetAmount,
                saved.TargetCardId,
                saved.TargetCardType,
                saved.TargetBuildingId,
                saved.SeasonWonData,
                [
                    .. saved
                        .Conditions.Where(condition => condition.Condition is not null)
                        .Select(condition => conditions.CreateCondition(condition.Condition!)),
                ]
            ),
            saved.CurrentAmount,
            saved.Completed
        );

    /// <summary>False when it asks for more upgrades than the player's cards have left.</summary>
    public bool IsWithinReach(TaskSetting setting) =>
        setting.CounterType switch
        {
            CounterType.UpgradeCard => armory.GetUnlockedCards(setting.TargetCardType).Sum(card => card.MaxLevel - card.Level)
                >= setting.TargetAmount.At(0, 1),
            CounterType.SpendCoinsOnCardUpgrade => armory.GetUnlockedCards().Any(card => !card.IsMaxLevel),
            _ => true,
        };

    private TaskBase Create(TaskConfig config, int? count, bool completed)
    {
        var counter = counters.CreateCounter(
            config.CounterType,
            config.TargetCardId,
            config.TargetCardType,
            config.TargetBuildingId,
            config.SeasonData
        );
        // A new task passes null and keeps the count its counter starts with; a saved count
        // replaces it, even when it is 0.
        if (count is { } saved)
            counter.OverrideCount(saved);
        return new(config, counter, completed, armory);
    }

    private int TargetCardOf(TaskSetting setting)
    {
        // A card named by the designer wins over the type and over any random choice.
        if (setting.TargetCardConfig is { } card)
            return card.Id;
        if (setting.TargetCardType == CardType.None)
            return -1;
        // Enemies may be of any card that GetCards returns for the type, but upgrading and
        // collecting draw only from unlocked ones. Other counters take no random card and get -1.
        IReadOnlyList<CardData>? choice = setting.CounterType switch
        {
            CounterType.KillEnemies => armory.GetCards(setting.TargetCardType),
            CounterType.UpgradeCard or CounterType.CollectCards => armory.GetUnlockedCards(setting.TargetCardType),
            _ => null,
        };
        if (choice is null)
            return -1;
        // Finding no card throws, because -1 would quietly turn the task into one without a target
        // card.
        return choice.GetRandomValue()?.Id ?? throw new InvalidOperationException($"There is no {setting.TargetCardType} for a task to be about.");
    }
}
