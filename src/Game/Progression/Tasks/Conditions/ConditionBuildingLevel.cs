using Tumbrix.Meta;

namespace Tumbrix.Progression;

/// <summary>A building of the player's city must have reached a level. Where there is no city, nothing counts.</summary>
public sealed class ConditionBuildingLevel(MetaManager meta, EBuildingId buildingId, int level) : IConditionBase
{
    public event Action OnReset
    {
        add { }
        remove { }
    }

    public string DescriptionParameter => $"{buildingId} to {level}";

    public bool IsFulfilled() => meta.GetBuildingLevel(buildingId) >= level;

    public SerializableCondition ToSerializable() => new SerializableBuildingLevelCondition { BuildingId = buildingId, Level = level };

    public void Dispose() { }
}
