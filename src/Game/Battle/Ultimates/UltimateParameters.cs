namespace Tumbrix.Battle;

/// <summary>An ultimate at the level of its card.</summary>
public sealed record UltimateParameters(
    int Level,
    Link<Template<ChampionUltimateController>> UltimatePrefabLink,
    NumberProgression UltimateProgression,
    int NumberOfKilledUnitsToFillUltimate,
    float PercentageIncrementPerSecond,
    bool AutoAim
)
{
    /// <summary>Shown on its button.</summary>
    public Sprite? Picture { get; init; }

    /// <summary>The number on its card. Each ultimate knows what it means.</summary>
    public float Stat => UltimateProgression.GetValueAtLevel(Level);
}
