namespace Tumbrix.Meta;

/// <summary>A base as it stands on the sea: its ground, five buildings that rise brick by brick, and what appears around them.</summary>
public sealed class BaseModel : Component
{
    public const int Buildings = 5;

    private static readonly ShaderValue s_Fill = new("_Fill");

    private readonly Building[] m_Buildings = new Building[Buildings];

    /// <summary>bay, fair, kingdom, dunes, frost or stars.</summary>
    public string Theme = "bay";

    protected override void Build(Builder b)
    {
        b.Model(out var ground, $"base-{Theme}");
        for (int i = 0; i < Buildings; i++) m_Buildings[i] = new();
        if (ground.Asset is null) return;
        // The ground's nodes say what stands where: "building-2", "jetty", or "tree-mint@3" for a tree that comes with the third building.
        var nodes = ground.Asset.File.Nodes;
        for (int i = 1; i < nodes.Length; i++)
        {
            string name = nodes[i].Name;
            int at = name.IndexOf('@');
            if (name.StartsWith("building-", StringComparison.Ordinal))
            {
                int number = name[^1] - '1';
                string file = $"base-{Theme}-{number + 1}";
                b.Model(out var solid, file, m => Place(m, nodes[i])).Model(out var ghost, file, m => Place(m, nodes[i]));
                ghost.SetMaterials(Content.Get<Material>("materials/ghost")!);
                (m_Buildings[number].Solid, m_Buildings[number].Ghost) = (solid, ghost);
            }
            else
            {
                b.Model(out var prop, at < 0 ? name : name[..at], m => Place(m, nodes[i]));
                if (at >= 0) m_Buildings[name[^1] - '1'].Props.Add(prop);
            }
        }
    }

    /// <summary>0: a glass ghost of what will be. 1: finished. Its props come with the first brick.</summary>
    public void SetFill(int building, float fill)
    {
        var (solid, ghost) = (m_Buildings[building].Solid, m_Buildings[building].Ghost);
        if (solid is null || ghost is null) return;
        solid.Set(s_Fill, fill);
        ghost.Set(s_Fill, fill);
        (solid.Active, ghost.Active) = (fill > 0, fill < 1);
        foreach (var prop in m_Buildings[building].Props) prop.Active = fill > 0;
    }

    /// <summary>Where the next brick goes: the middle of the building, as high as it stands.</summary>
    public Vector3 WorkPlace(int building, float fill) =>
        m_Buildings[building].Solid is { Asset: { } asset } solid ? solid.ToWorld(new(0, asset.File.Max.Y * fill, 0)) : Position;

    private static void Place(Model model, ModelNode node) => (model.LocalPosition, model.LocalRotation) = (node.Position, node.Rotation);

    private sealed class Building
    {
        public readonly List<Model> Props = [];
        public Model? Solid, Ghost;
    }
}
