using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>What an ultimate card stands for.</summary>
public sealed class UltimateConfig : UniqueConfigCardReferenced
{
    public Link<Template<ChampionUltimateController>> UltimatePrefabLink;
    public Sprite? Picture;

    /// <summary>Units that the player's champions fell, or hundreds of damage that they do to towers.</summary>
    public int NumberOfKilledUnitsToFillUltimate = 40;
    public float PercentageIncrementPerSecond = 1;

    /// <summary>It strikes at once, where its marker begins.</summary>
    public bool AutoAim;

    /// <summary>Its main number by card level, and how the armory shows that.</summary>
    public NumberProgression Progression;
    public CardVisualNumberStyle NumberStyle;
    public Sprite? StatIcon;
    public string CardDetailStatKey = "";

    public override CardType RelatedCardType => CardType.Ultimate;

    public UltimateParameters GetUltimateParameters(int level) =>
        new(level, UltimatePrefabLink, Progression, NumberOfKilledUnitsToFillUltimate, PercentageIncrementPerSecond, AutoAim) { Picture = Picture };

    public override IEnumerable<string> Validate()
    {
        foreach (string problem in base.Validate())
            yield return problem;
        if (UltimatePrefabLink.Load() is null)
            yield return "its UltimatePrefabLink leads to no ultimate";
        if (Picture is null || StatIcon is null)
            yield return "needs a Picture and a StatIcon";
        if (NumberOfKilledUnitsToFillUltimate < 1 || Progression.GetValueAtLevel(1) <= 0)
            yield return "NumberOfKilledUnitsToFillUltimate and the Progression must be above 0";
        if (!Localization.KeyExist(CardDetailStatKey))
            yield return $"there is no text '{CardDetailStatKey}'";
    }
}

public sealed class UltimatesConfigs : UniqueConfigsContainer<UltimateConfig>;
