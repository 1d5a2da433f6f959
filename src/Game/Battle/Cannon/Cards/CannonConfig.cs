using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>What a cannon card stands for.</summary>
public sealed class CannonConfig : UniqueConfigCardReferenced
{
    public IncrementalShootConfig ShootConfig = null!;

    /// <summary>Seconds by cannon level.</summary>
    public NumberProgression ChunkInitialOpponentWaitingTimeProgression;
    public List<CannonSkillDefinition> Skills = [];

    public override CardType RelatedCardType => CardType.Cannon;

    /// <summary>Set from the remote configuration when the game starts.</summary>
    [Newtonsoft.Json.JsonIgnore]
    public float DifficultyAdditionAtMaxLevel { get; set; } = 4;

    /// <summary>With a mob that neither slows the gun nor speeds it up.</summary>
    public float AmountOfUnitsPerSecond(int level) =>
        ShootConfig.ChargeSpeed(level) * ShootConfig.AverageMagazineCapacity * ShootConfig.UniqueChargeSpeedMult;

    public float DifficultyAddition(int cannonLevel, int cannonMaxLevel) => (float)cannonLevel / cannonMaxLevel * DifficultyAdditionAtMaxLevel;

    public override IEnumerable<string> Validate()
    {
        foreach (string problem in base.Validate())
            yield return problem;
        if (ShootConfig is null)
            yield return "names no ShootConfig";
    }
}

public sealed class CannonSkillDefinition
{
    public CannonSkillVisualDefinition Visuals = new();
    public List<MobModifier> Modifiers = [];
}

public sealed class CannonSkillVisualDefinition
{
    public string TypeKey = "",
        NameKey = "";
    public Sprite? SkillSprite;
}

/// <summary>One thing that a skill does to a fired unit.</summary>
public sealed class MobModifier
{
    public ECannonSkillType Type;
    public string NameKey = "";
    public float Value,
        Duration;

    /// <summary>Stands before the value: a plus or a times sign.</summary>
    public string Operator = "";

    /// <summary>Speed adds to the unit's own, and so is told in parts of it.</summary>
    public string VisualValue => Operator + Value.ToString(Type == ECannonSkillType.Speed ? "P0" : "", Localization.Culture);
}

public enum ECannonSkillType
{
    Speed = 0,
    Strength = 1,
}
