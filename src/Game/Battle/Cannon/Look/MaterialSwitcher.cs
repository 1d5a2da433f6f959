namespace Tumbrix.Battle;

/// <summary>Shows the most important of the looks that are asked for at the moment.</summary>
public sealed class MaterialSwitcher : Component
{
    /// <summary>The first one wins.</summary>
    public List<ModifiableRenderer> ModifiableRenderersByType = [];
    public Visual Renderer = null!;

    private readonly HashSet<MaterialType> m_ActiveMaterialTypes = [];

    public void Show(MaterialType type)
    {
        if (type != MaterialType.Initial && m_ActiveMaterialTypes.Add(type))
            Refresh();
    }

    public void Hide(MaterialType type)
    {
        if (m_ActiveMaterialTypes.Remove(type))
            Refresh();
    }

    private void Refresh()
    {
        var material = ModifiableRenderersByType.Find(group => m_ActiveMaterialTypes.Contains(group.Type))?.Material;
        Renderer.RestoreMaterials();
        if (material is not null)
            Renderer.SetMaterials(material);
    }
}

/// <summary>What a cannon wears while something acts on it.</summary>
public sealed class ModifiableRenderer
{
    public MaterialType Type;
    public Material Material = null!;
}
