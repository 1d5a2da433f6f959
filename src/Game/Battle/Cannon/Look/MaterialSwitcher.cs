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
        Renderer.RestoreMaterials();
        foreach (var look in ModifiableRenderersByType)
            if (m_ActiveMaterialTypes.Contains(look.Type))
            {
                Renderer.SetMaterials(look.Material);
                return;
            }
    }
}

/// <summary>What a cannon wears while something acts on it.</summary>
public sealed class ModifiableRenderer
{
    public MaterialType Type;
    public Material Material = null!;
}
