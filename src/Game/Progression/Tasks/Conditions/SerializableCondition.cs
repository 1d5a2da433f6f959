/*
 * Plain data that conditions produce in ToSerializable and ConditionFactory turns back into
 * conditions. On reading, SerializableConditionBase picks the class by a stored name, not by the
 * number in Type.
 */
using Newtonsoft.Json;

namespace Tumbrix.Progression;

/// <summary>Saved as its number.</summary>
public enum ConditionTypes
{
    SpecificDate = 0,
    TimeLimit = 1,
    DontLose = 2,
    DayStreak = 3,
    Card = 4,
    BuildingId = 5,
}

/// <summary>A condition as a record keeps it.</summary>
public abstract class SerializableCondition
{
    /// <summary>
    /// Json.NET treats members without an order as -1, so Type is written after the fields of the
    /// derived class.
    /// </summary>
    [JsonProperty(Order = 1)]
    public abstract ConditionTypes Type { get; }
}

public sealed class SerializableTimeLimitCondition : SerializableCondition
{
    public DateTime ExpirationTime;
    public float Hours;
    public override ConditionTypes Type => ConditionTypes.TimeLimit;
}

public sealed class SerializableConditionUseCard : SerializableCondition
{
    /// <summary>
    /// Below zero when no card was there to choose.
    /// </summary>
    public int CardId;
    public override ConditionTypes Type => ConditionTypes.Card;
}

public sealed class SerializableDontLoseCondition : SerializableCondition
{
    public override ConditionTypes Type => ConditionTypes.DontLose;
}

public sealed class SerializableBuildingLevelCondition : SerializableCondition
{
    public EBuildingId BuildingId;
    public int Level;
    public override ConditionTypes Type => ConditionTypes.BuildingId;
}
