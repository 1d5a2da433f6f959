namespace Tumbrix.Engine;

/// <summary>Something that cameras see. Its surfaces are slots: each has a mesh and a material, which can be replaced for this one alone.</summary>
public abstract class Visual : Component
{
    private static readonly List<Visual> s_Shown = [];
    private static Vector4[] s_CopyValues = [];

    private readonly List<(ShaderValue Name, Vector4 Value)> m_OwnValues = [];
    private int m_Place = -1,
        m_ValuesVersion;

    internal static IReadOnlyList<Visual> Shown => s_Shown;

    private protected Slot[] Slots { get; set; } = [];

    /// <summary>The material of each slot as it is now.</summary>
    public IReadOnlyList<Material> Materials => Array.ConvertAll(Slots, s => s.Material);

    /// <summary>The material of the first slot.</summary>
    public Material? Material
    {
        get => Slots.Length > 0 ? Slots[0].Material : null;
        set
        {
            if (value is not null)
                SetMaterial(0, value);
        }
    }

    public void SetMaterial(int slot, Material material)
    {
        if ((uint)slot < (uint)Slots.Length)
            Slots[slot].Use(material);
    }

    public void SetMaterials(Material material)
    {
        foreach (var slot in Slots)
            slot.Use(material);
    }

    /// <summary>Gives all slots back what they had at first.</summary>
    public void RestoreMaterials()
    {
        foreach (var slot in Slots)
            slot.Use(slot.Usual);
    }

    // Values of this one alone; the material stays as it is

    public void Set(ShaderValue name, float value) => Set(name, new Vector4(value));

    public void Set(ShaderValue name, int value) => Set(name, new Vector4(value));

    public void Set(ShaderValue name, Vector3 value) => Set(name, new Vector4(value, 0));

    public void Set(ShaderValue name, Rgba colour) => Set(name, Material.Numbers(colour));

    public void Set(ShaderValue name, Vector4 value)
    {
        for (int i = 0; i < m_OwnValues.Count; i++)
        {
            if (m_OwnValues[i].Name.Number != name.Number)
                continue;
            if (m_OwnValues[i].Value == value)
                return;
            m_OwnValues[i] = (name, value);
            m_ValuesVersion++;
            return;
        }
        m_OwnValues.Add((name, value));
        m_ValuesVersion++;
    }

    // Drawing

    protected override void OnEnable()
    {
        m_Place = s_Shown.Count;
        s_Shown.Add(this);
    }

    protected override void OnDisable()
    {
        if (m_Place < 0)
            return;
        var last = s_Shown[^1];
        s_Shown[m_Place] = last;
        last.m_Place = m_Place;
        s_Shown.RemoveAt(s_Shown.Count - 1);
        m_Place = -1;
    }

    internal abstract void Gather(DrawList list);

    /// <summary>Adds a slot's copy if the camera may see it.</summary>
    private protected void Gather(DrawList list, Slot slot, in Matrix4x4 place)
    {
        float x = new Vector3(place.M11, place.M12, place.M13).LengthSquared(),
            y = new Vector3(place.M21, place.M22, place.M23).LengthSquared(),
            z = new Vector3(place.M31, place.M32, place.M33).LengthSquared();
        float scale = MathF.Sqrt(MathF.Max(x, MathF.Max(y, z)));
        if (scale == 0 || !list.View.Sees(Vector3.Transform(slot.Mesh.Centre, place), slot.Mesh.Radius * scale))
            return;
        list.Add(slot.BatchFor(place), place, slot.ValuesFor(m_OwnValues, m_ValuesVersion));
    }

    /// <summary>For many copies of one slot that differ in one value.</summary>
    private protected void AddCopy(DrawList list, Slot slot, in Matrix4x4 place, ShaderValue name, Vector4 value)
    {
        var usual = slot.ValuesFor(m_OwnValues, m_ValuesVersion);
        if (s_CopyValues.Length < usual.Length)
            s_CopyValues = new Vector4[usual.Length];
        var values = s_CopyValues.AsSpan(0, usual.Length);
        usual.CopyTo(values);
        slot.Material.Shader.Write(values, name, value);
        list.Add(slot.BatchFor(place), place, values);
    }

    internal static void Reset() => s_Shown.Clear();
}
