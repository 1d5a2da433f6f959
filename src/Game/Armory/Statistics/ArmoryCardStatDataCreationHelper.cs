using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Simulation;

namespace Tumbrix.Armory;

/// <summary>What a card is worth in battle: the numbers of the battle itself.</summary>
public sealed class ArmoryCardStatDataCreationHelper(CannonConfigs cannons, MobsConfigs mobs, ChampionsConfigs champions, UltimatesConfigs ultimates)
{
    public List<ArmoryCardStatData> Of(CardData card, int level, bool canBeUpgraded)
    {
        bool isMaxLevel = level >= card.MaxLevel;
        return card.CardType switch
        {
            CardType.Cannon => card.DisplayedStats.ConvertAll(stat =>
                FromCannon(stat, cannons.GetConfig(card.ReferenceId), level, isMaxLevel, canBeUpgraded)
            ),
            CardType.Mob => FromUnits(level => mobs.GetConfig(card.ReferenceId).GetMobParameters(level)),
            CardType.Champion => FromUnits(level => champions.GetConfig(card.ReferenceId).GetChampionParameters(level)),
            CardType.Ultimate => [FromUltimate(ultimates.GetConfig(card.ReferenceId), level, isMaxLevel, canBeUpgraded)],
            _ => [],
        };

        List<ArmoryCardStatData> FromUnits(Func<int, UnitParameters> at)
        {
            var (now, next) = (at(level), isMaxLevel ? null : at(level + 1));
            return card.DisplayedStats.ConvertAll(stat => FromUnit(stat, now, next, canBeUpgraded));
        }
    }

    /// <summary>A cannon's fire rate is its own, whichever mob is equipped: it may only change when the cannon does.</summary>
    public static ArmoryCardStatData FromCannon(CardStatDefinition definition, CannonConfig config, int level, bool isMaxLevel, bool canBeUpgraded)
    {
        if (definition.StatType == CardStatType.FireRate)
            return new(definition, config.AmountOfUnitsPerSecond(level), isMaxLevel ? null : config.AmountOfUnitsPerSecond(level + 1), canBeUpgraded);
        ZorvicLogger.LogError($"ArmoryCardStatDataCreationHelper::FromCannon: Stat type {definition.StatType} is not supported");
        return new(definition, 0, null, canBeUpgraded);
    }

    /// <summary>An ultimate has one number, and says itself what that is.</summary>
    public static ArmoryCardStatData FromUltimate(UltimateConfig config, int level, bool isMaxLevel, bool canBeUpgraded)
    {
        var definition = new CardStatDefinition
        {
            StatType = CardStatType.Dynamic,
            StatIcon = config.StatIcon,
            CardDetailStatKey = config.CardDetailStatKey,
            NumberStyle = config.NumberStyle,
        };
        return new(
            definition,
            config.GetUltimateParameters(level).Stat,
            isMaxLevel ? null : config.GetUltimateParameters(level + 1).Stat,
            canBeUpgraded
        );
    }

    /// <summary>Reads a stat from the parameters of a mob or a champion.</summary>
    public static ArmoryCardStatData FromUnit(CardStatDefinition definition, UnitParameters parameters, UnitParameters? next, bool canBeUpgraded)
    {
        if (Value(parameters) is { } value)
            return new(definition, value, next is null ? null : Value(next), canBeUpgraded);
        ZorvicLogger.LogError($"ArmoryCardStatDataCreationHelper::FromMob: Stat type {definition.StatType} is not supported");
        return new(definition, 0, null, canBeUpgraded);

        float? Value(UnitParameters unit) =>
            definition.StatType switch
            {
                CardStatType.Strength => unit.DamageToUnits,
                CardStatType.Health => unit.Health,
                // As a decimal number: in binary 1.05 is a hair less, and would read 104.
                CardStatType.Speed => (float)decimal.Floor((decimal)unit.SpeedModifier * 100),
                // In percent of the cannon's: heavy mobs take longer to load.
                CardStatType.FireRate when unit is MobParameters mob => mob.CannonFireRateModifier * 100,
                _ => null,
            };
    }
}
