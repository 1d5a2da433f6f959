namespace Tumbrix.Battle;

/// <summary>Wears the one material that a zoning has for its kind.</summary>
public sealed class ZoningElement_MaterialChange : ZoningElement
{
    public List<Visual> RenderersToChange = [];

    /// <summary>Only this surface of each; none: all of them.</summary>
    public int? Slot;

    public override void ApplyZoning(ZoningData zoning)
    {
        if (RenderersToChange.Count == 0 || zoning.GetMaterialFromZoningType(ZoningType) is not { } material)
            return;
        foreach (var renderer in RenderersToChange)
        {
            if (Slot is { } slot)
                renderer.SetMaterial(slot, material);
            else
                renderer.SetMaterials(material);
        }
    }
}
