using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>What a champion card stands for. Each number has a base, which level 1 gives, and a factor for each further level.</summary>
public sealed class ChampionConfig : UniqueConfigCardReferenced
{
    /// <summary>His scene object on the player's side, and on an enemy's.</summary>
    public Link<Template<ChampionBridge>> PrefabLink,
        RivalPrefabLink;

    /// <summary>Shown beside the bar that charges him.</summary>
    public string Portrait = "";
    public List<ChampionSkillVisualDefinition> Skills = [];

    public float BaseSpeedModifier,
        SpeedModifierMultiplier;
    public float BaseBoostDurationModifier,
        BoostDurationModifierMultiplier;
    public float BaseBoostSpeedModifier,
        BoostSpeedModifierMultiplier;
    public int BaseHealth;
    public float HealthMultiplier;
    public int BasePushPower;
    public float PushPowerMultiplier;

    /// <summary>To those that touch him; his attacks have numbers of their own.</summary>
    public float BaseDamageToUnits = 9999,
        DamageToUnitsMultiplator = 1;
    public NumberProgression DamageToStructuresProgression = NumberProgression.Linear(0, 0);
    public NumberProgression SpecialDamageToStructuresProgression = NumberProgression.Linear(0, 0);

    /// <summary>Gates copy him.</summary>
    public bool Multiplicable;
    public bool CanBeEatenByBlob = true;
    public bool StopWhenAttacked = true;

    /// <summary>About the seconds of fire that bring him.</summary>
    public int CannonRequiredChargeToShootChampion = 10;

    /// <summary>How much likelier each wave without him makes a rival's champion.</summary>
    public float OpponentChampionFireChanceProbabilityIncrease = 0.25f;

    public override CardType RelatedCardType => CardType.Champion;

    public ChampionParameters GetChampionParameters(int level) =>
        new()
        {
            PlayerPrefabLink = PrefabLink,
            RivalPrefabLink = RivalPrefabLink,
            Skills = Skills,
            Level = level,
            SpeedModifier = At(BaseSpeedModifier, SpeedModifierMultiplier, level),
            BoostDurationModifier = At(BaseBoostDurationModifier, BoostDurationModifierMultiplier, level),
            BoostSpeedModifier = At(BaseBoostSpeedModifier, BoostSpeedModifierMultiplier, level),
            Health = Num.Round(At(BaseHealth, HealthMultiplier, level)),
            DamageToUnits = Num.Round(At(BaseDamageToUnits, DamageToUnitsMultiplator, level)),
            DamageToStructures = DamageToStructuresProgression.GetIntegerValueAtLevel(level),
            SpecialDamageToStructures = SpecialDamageToStructuresProgression.GetIntegerValueAtLevel(level),
            PushPower = Num.Round(At(BasePushPower, PushPowerMultiplier, level)),
            Multiplicable = Multiplicable,
            CanBeEatenByBlob = CanBeEatenByBlob,
            StopWhenAttacked = StopWhenAttacked,
            CannonRequiredChargeToShootChampion = CannonRequiredChargeToShootChampion,
            OpponentChampionFireChanceProbabilityIncrease = OpponentChampionFireChanceProbabilityIncrease,
            Portrait = Portrait,
        };

    public override IEnumerable<string> Validate()
    {
        foreach (string problem in base.Validate())
            yield return problem;
        if (BaseHealth <= 0)
            yield return "he is born dead";
        if (BaseSpeedModifier <= 0)
            yield return "he doesn't walk";
        if (
            SpeedModifierMultiplier <= 0
            || HealthMultiplier <= 0
            || PushPowerMultiplier <= 0
            || BoostDurationModifierMultiplier <= 0
            || BoostSpeedModifierMultiplier <= 0
        )
            yield return "a factor for each level is missing: level 2 would have nothing left";
        if (CannonRequiredChargeToShootChampion <= 0)
            yield return "the cannon must need some charge for him";
        foreach (var (link, side) in new[] { (PrefabLink, nameof(PrefabLink)), (RivalPrefabLink, nameof(RivalPrefabLink)) })
        {
            if (link.Load() is not { } template)
            {
                yield return $"its {side} leads to no champion";
                continue;
            }
            // Each attack reads its number from the card, so that the player gets what he reads there.
            foreach (var reader in template.Sample.AllBelow(new List<IReadsChampionSkill>(), inactive: true))
                if (!Skills.Exists(skill => skill.Type == reader.SkillType))
                    yield return $"its {side} has a {reader.GetType().Name}, which needs a skill of type {reader.SkillType}";
        }
    }

    /// <summary>Step by step, not by a power: the last digit counts where it is rounded.</summary>
    private static float At(float start, float multiplier, int level)
    {
        for (; level > 1; level--)
            start *= multiplier;
        return start;
    }
}
