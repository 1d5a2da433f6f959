using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tumbrix.Engine;

public enum DrawPhase
{
    Solid,

    /// <summary>Flat on the ground, see-through, under everything that stands: shadows, arrows.</summary>
    Mark,

    /// <summary>See-through: drawn last, the farthest first.</summary>
    Film,
}

/// <summary>How a surface looks: a shader, pictures and named values. A change shows on all that share it.</summary>
public sealed class Material : Asset
{
    [JsonProperty("Values")]
    private readonly Dictionary<string, JToken> m_GivenValues = [];

    [JsonProperty("Pictures")]
    private readonly Dictionary<string, Sprite> m_GivenPictures = [];

    private Shader? m_Shader;
    private Vector4[] m_Values = [];
    private Texture?[] m_Pictures = [];

    public Material() { }

    public Material(string shader, DrawPhase phase = DrawPhase.Solid)
    {
        ShaderName = shader;
        Phase = phase;
    }

    public Material(Material other)
    {
        Path = other.Path;
        ShaderName = other.ShaderName;
        Phase = other.Phase;
        TwoSided = other.TwoSided;
        NearestOnly = other.NearestOnly;
        m_Shader = other.Shader;
        m_Values = [.. other.m_Values];
        m_Pictures = [.. other.m_Pictures];
    }

    /// <summary>What exported models wear unless they are given something else.</summary>
    internal static Material Standard(bool isSeeThrough) =>
        Content.Get<Material>(isSeeThrough ? "materials/film" : "materials/toy") ?? new Material();

    /// <summary>A file under content/shaders.</summary>
    [JsonProperty("Shader")]
    public string ShaderName { get; private set; } = "toy";

    public DrawPhase Phase;

    /// <summary>Shows the back of its triangles too.</summary>
    public bool TwoSided;

    /// <summary>A see-through thing shows only its nearest surface, not its own parts that lie behind that.</summary>
    public bool NearestOnly;

    /// <summary>Grows with every change, so that copies of the values know when they are old.</summary>
    internal int Version { get; private set; }

    internal Shader Shader => m_Shader ?? Prepare();

    internal ReadOnlySpan<Vector4> Values
    {
        get
        {
            _ = Shader;
            return m_Values;
        }
    }

    internal ReadOnlySpan<Texture?> Pictures
    {
        get
        {
            _ = Shader;
            return m_Pictures;
        }
    }

    public Material Set(ShaderValue name, float value) => Set(name, new Vector4(value));

    public Material Set(ShaderValue name, Rgba colour) => Set(name, Numbers(colour));

    public Material Set(ShaderValue name, Vector4 value)
    {
        if (Shader.Write(m_Values, name, value))
            Version++;
        else
            Log.Warn($"The shader '{ShaderName}' has no value {name.Name}.");
        return this;
    }

    public Material Set(ShaderValue name, Texture picture)
    {
        int slot = Shader.Pictures.IndexOf(name.Name);
        if (slot < 0)
            Log.Warn($"The shader '{ShaderName}' has no picture {name.Name}.");
        else
            m_Pictures[slot] = picture;
        return this;
    }

    /// <summary>Colours come back as amounts of light.</summary>
    public Vector4 Get(ShaderValue name) => Shader.Read(m_Values, name);

    public override IEnumerable<string> Validate()
    {
        if (!Content.Exists($"shaders/{ShaderName}.glsl"))
            yield return $"there is no shader '{ShaderName}'";
    }

    /// <summary>Colours are given as the eye sees them; shaders reckon with light.</summary>
    internal static Vector4 Numbers(Rgba colour)
    {
        var c = colour.ToLight();
        return new(c.R, c.G, c.B, c.A);
    }

    private Shader Prepare()
    {
        m_Shader = Shader.Find(ShaderName);
        m_Values = [.. m_Shader.Defaults];
        m_Pictures = new Texture?[m_Shader.Pictures.Count];
        foreach (var (name, value) in m_GivenValues)
            Set(new(name), Parse(value));
        foreach (var (name, sprite) in m_GivenPictures)
            if (sprite is not null)
                Set(new(name), sprite.Texture);
        return m_Shader;
    }

    private static Vector4 Parse(JToken value) =>
        value switch
        {
            { Type: JTokenType.String } => Numbers(Palette.Of((string)value!)),
            JArray a => new((float)a[0], a.Count > 1 ? (float)a[1] : 0, a.Count > 2 ? (float)a[2] : 0, a.Count > 3 ? (float)a[3] : 0),
            _ => new((float)value),
        };
}
