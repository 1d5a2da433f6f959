namespace Tumbrix.Battle;

/// <summary>When a wave brings a champion. The probability grows after each wave without one.</summary>
public readonly record struct OpponentChampionsFireChance(
    bool CanShootChampions,
    int WavesUntilCanShootFirstChampions,
    float InitialProbabilityToShootChampion,
    float ProbabilityIncreaseToShootChampion
);
