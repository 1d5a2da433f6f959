using Tumbrix.Events;

namespace Tumbrix.Progression;

/// <summary>What a designer says about a task.</summary>
public sealed class TaskSetting
{
    public CounterType CounterType;

    /// <summary>One number, or any between two, each fixed or on a curve.</summary>
    public MinMax TargetAmount = 1;

    /// <summary>Random targets are multiples of it; 0 for any.</summary>
    public int AmountRounder;

    public CardType TargetCardType = CardType.None;
    public EBuildingId TargetBuildingId;

    /// <summary>None for any card of the type.</summary>
    public CardConfig? TargetCardConfig;

    public OnSeasonWonData SeasonData;
    public List<ConditionSetting> ConditionList = [];

    public int CalculateTargetAmount(float difficultyModifier)
    {
        if (TargetAmount.IsConstant)
            return Num.Round(TargetAmount.At(0, 0) * difficultyModifier);
        if (!TargetAmount.IsCurve)
            return RoundTarget(TargetAmount.At(0, Rng.Float()) * difficultyModifier);
        float time = Rng.Float(),
            blend = Rng.Float();
        return RoundTarget(TargetAmount.At(time * difficultyModifier, blend * difficultyModifier));
    }

    /// <summary>Names what would keep the task from ever being completed.</summary>
    public IEnumerable<string> Validate()
    {
        string? lack = CounterType switch
        {
            CounterType.CollectStars or CounterType.DestroyTower => "is counted by nothing",
            CounterType.UpgradeCard or CounterType.MaxAllCards when TargetCardType == CardType.None => "needs a TargetCardType",
            CounterType.UpgradeConcreteCardToLevel or CounterType.EquipCard when TargetCardConfig is null => "needs a TargetCardConfig",
            CounterType.WinSeason when SeasonData.Month is < 1 or > 12 => "needs the month of its season",
            _ => null,
        };
        if (lack is not null)
            yield return $"{CounterType} {lack}";
    }

    internal int RoundTarget(float target) => AmountRounder > 0 ? (int)target / AmountRounder * AmountRounder : Num.Round(target);
}
