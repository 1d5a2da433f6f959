using Newtonsoft.Json;

namespace Tumbrix.Battle;

/// <summary>The colours of an arena, which are those of the base that is being attacked: a material for each kind of thing.</summary>
public sealed class ZoningData : Asset
{
    /// <summary>The material of the kerbs along the roads.</summary>
    public Material SeparatorMaterial = null!;
    public Material GroundMaterial = null!;

    /// <summary>The material of the round pads between the roads.</summary>
    public Material RingMaterial = null!;

    /// <summary>None: they keep their own.</summary>
    public Material? SecondaryRingMaterial;

    /// <summary>Building by building; none: they keep their own.</summary>
    public List<Material> BuildingMaterials = [],
        SecondaryBuildingMaterials = [];

    /// <summary>Comes from the environment, for as long as it is there.</summary>
    [JsonIgnore]
    public Material? SeparatorMaterialOverride { get; set; }

    /// <summary>None, with an error, for what has no single material.</summary>
    public Material? GetMaterialFromZoningType(ZoningType type)
    {
        switch (type)
        {
            case ZoningType.SEPARATOR:
                return SeparatorMaterialOverride ?? SeparatorMaterial;
            case ZoningType.GROUND:
                return GroundMaterial;
            case ZoningType.RING:
                return RingMaterial;
            case ZoningType.SECONDARY_RING:
                return SecondaryRingMaterial;
            default:
                Log.Error($"ZoningData.GetMaterialFromZoningType called with an invalid type{type}");
                return null;
        }
    }

    public override IEnumerable<string> Validate()
    {
        if (SeparatorMaterial is null || GroundMaterial is null || RingMaterial is null)
            yield return "ground, separators and rings each need a material";
    }
}
