namespace Tumbrix.Battle;

/// <summary>Buildings that stand together and wear a zoning's building materials in their order.</summary>
public sealed class ZoningElement_Building : ZoningElement
{
    public List<BuildingRenderer> BuildingRenderers = [];

    public override void ApplyZoning(ZoningData zoning)
    {
        var materials = ZoningType == ZoningType.SECONDARY_BUILDING ? zoning.SecondaryBuildingMaterials : zoning.BuildingMaterials;
        if (materials.Count == 0)
            return;
        for (int i = 0; i < BuildingRenderers.Count; i++)
            foreach (var renderer in BuildingRenderers[i].Renderers)
                renderer.SetMaterials(materials[i < materials.Count ? i : 0]);
    }
}

/// <summary>One building.</summary>
public sealed record BuildingRenderer(IReadOnlyList<Visual> Renderers);
