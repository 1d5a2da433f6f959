/*
 * Turns a designer's setting or a saved record into a live condition. A setting starts afresh,
 * with a card drawn now or a window already over, while a record brings back the card or end time
 * it was saved with.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Meta;

namespace Tumbrix.Progression;

/// <summary>Makes conditions, new or as they were saved.</summary>
public sealed class ConditionFactory(ArmoryManager armory, IDateTimeProvider clock, GameEventsDispatcher gameEvents, MetaManager meta)
{
    /// <summary>
    /// The card is drawn once, and its id goes into the saved record, so a reload keeps the choice.
    /// If no card of the type is unlocked the id is -1, and ConditionUseCard then counts as
    /// fulfilled.
    /// </summary>
    public IConditionBase CreateCondition(ConditionSetting setting) =>
        setting switch
        {
            // Long past, so that the first step opens the first window.
            CompleteTimeLimitConditionSettings time => new ConditionTimeLimit(clock, time.Hours, DateTime.MinValue),
            DontLoseConditionSetting => new ConditionDontLose(gameEvents),
            ConditionSettingUseCard card => new ConditionUseCard(armory, armory.GetUnlockedCards(card.CardType).GetRandomValue()?.Id ?? -1),
            BuildingLevelSetting building => new ConditionBuildingLevel(meta, building.BuildingId, building.Level),
            _ => throw new ArgumentOutOfRangeException(nameof(setting), setting, null),
        };

    /// <summary>
    /// A null falls through to the last arm and throws, like an unknown class, so unreadable
    /// conditions must be removed before this is called.
    /// </summary>
    public IConditionBase CreateCondition(SerializableCondition serializableCondition) =>
        serializableCondition switch
        {
            SerializableTimeLimitCondition time => new ConditionTimeLimit(clock, time.Hours, time.ExpirationTime),
            SerializableDontLoseCondition => new ConditionDontLose(gameEvents),
            SerializableConditionUseCard card => new ConditionUseCard(armory, card.CardId),
            SerializableBuildingLevelCondition building => new ConditionBuildingLevel(meta, building.BuildingId, building.Level),
            _ => throw new ArgumentOutOfRangeException(nameof(serializableCondition), serializableCondition, null),
        };
}
