namespace Tumbrix.Engine;

/// <summary>One surface of a visual: its mesh, what it wears, and where it hangs if not on the visual's own node.</summary>
internal sealed class Slot(Mesh mesh, Material usual)
{
    private Batch? m_Batch;
    private Vector4[] m_Values = new Vector4[usual.Values.Length];
    private int m_MaterialVersion = -1,
        m_OwnVersion = -1;

    public Mesh Mesh { get; } = mesh;

    public Material Usual { get; } = usual;

    public Material Material { get; private set; } = usual;

    public Node? Part { get; init; }

    /// <summary>Is drawn in the mesh's place while it is far away.</summary>
    public Mesh? Coarse { get; init; }

    public bool IsFar { get; set; }

    public void Use(Material material)
    {
        if (Material == material)
            return;
        Material = material;
        m_Batch = null;
        m_MaterialVersion = -1;
    }

    public Batch BatchFor(in Matrix4x4 place)
    {
        bool isMirrored =
            Vector3.Dot(
                Vector3.Cross(new(place.M11, place.M12, place.M13), new(place.M21, place.M22, place.M23)),
                new(place.M31, place.M32, place.M33)
            ) < 0;
        var drawn = IsFar ? Coarse ?? Mesh : Mesh;
        return m_Batch is { } b && b.IsMirrored == isMirrored && b.Mesh == drawn ? b : m_Batch = drawn.BatchOf(Material, isMirrored);
    }

    /// <summary>The material's values with the visual's own over them; made anew only after a change.</summary>
    public ReadOnlySpan<Vector4> ValuesFor(List<(ShaderValue Name, Vector4 Value)> own, int version)
    {
        if (m_MaterialVersion == Material.Version && m_OwnVersion == version)
            return m_Values;
        var usual = Material.Values;
        if (m_Values.Length != usual.Length)
            m_Values = new Vector4[usual.Length];
        usual.CopyTo(m_Values);
        foreach (var (name, value) in own)
            Material.Shader.Write(m_Values, name, value);
        m_MaterialVersion = Material.Version;
        m_OwnVersion = version;
        return m_Values;
    }
}
