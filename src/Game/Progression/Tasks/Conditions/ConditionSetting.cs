namespace Tumbrix.Progression;

/// <summary>A condition as a designer describes it; a file names its class.</summary>
public abstract class ConditionSetting;

public sealed class CompleteTimeLimitConditionSettings : ConditionSetting
{
    public float Hours = 24;
}

public sealed class DontLoseConditionSetting : ConditionSetting;

/// <summary>Any unlocked card of a type.</summary>
public sealed class ConditionSettingUseCard : ConditionSetting
{
    public CardType CardType;
}

public sealed class BuildingLevelSetting : ConditionSetting
{
    public EBuildingId BuildingId;
    public int Level = 1;
}
