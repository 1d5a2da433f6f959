using Tumbrix.Events;

namespace Tumbrix.Progression;

/// <summary>A task with everything that was left to chance decided.</summary>
/// <param name="TargetCardId">-1 for none.</param>
public sealed record TaskConfig(
    CounterType CounterType,
    int TargetAmount,
    int TargetCardId,
    CardType TargetCardType,
    EBuildingId TargetBuildingId,
    OnSeasonWonData SeasonData,
    List<IConditionBase> Conditions
);
