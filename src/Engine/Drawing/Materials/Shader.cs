using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.RegularExpressions;

namespace Tumbrix.Engine;

/// <summary>
/// A file under content/shaders with both halves, told apart by VERTEX. Two kinds of lines are ours:
/// "value float _Fade = 1;" is a value that every drawn copy has for itself, "picture _Main;" a texture of the material.
/// </summary>
internal sealed partial class Shader
{
    /// <summary>Attributes: 0 to 4 come from the mesh, three rows of the copy's place, then its values.</summary>
    public const int FirstRow = 5,
        FirstValue = 8,
        MostValues = 8;

    private static readonly Dictionary<string, Shader> s_Known = [];

    private readonly Dictionary<int, (int At, int Size)> m_Places = [];
    private readonly string m_Body;
    private GpuProgram? m_Program,
        m_WithoutShadows,
        m_ForShadows;

    private Shader(string name, string source)
    {
        Name = name;
        var floats = new float[MostValues * 4];
        var taken = new bool[MostValues * 4];
        var names = new StringBuilder();
        m_Body = ValueLine()
            .Replace(source, line =>
            {
                string type = line.Groups[1].Value,
                    value = line.Groups[2].Value;
                int size = type switch
                {
                    "vec4" => 4,
                    "vec3" => 3,
                    "vec2" => 2,
                    _ => 1,
                };
                int at = FreePlace(taken, size);
                if (at < 0)
                {
                    Log.Error($"The shader '{name}' has too many values: {MostValues} of four numbers are the most.");
                    return "";
                }
                taken.AsSpan(at, size).Fill(true);
                m_Places[new ShaderValue(value).Number] = (at, size);
                var numbers = Number().Matches(line.Groups[3].Value.Replace(type + "(", "("));
                for (int i = 0; i < size; i++)
                    floats[at + i] =
                        numbers.Count == 0 ? 0 : float.Parse(numbers[Math.Min(i, numbers.Count - 1)].Value, CultureInfo.InvariantCulture);
                string parts = $"aValue{at / 4}.{"xyzw"[(at % 4)..(at % 4 + size)]}";
                names.Append("#define ").Append(value).Append(' ').AppendLine(type == "int" ? $"int({parts})" : parts);
                return "";
            });
        m_Body = PictureLine()
            .Replace(m_Body, line =>
            {
                Pictures.Add(line.Groups[1].Value);
                return $"uniform sampler2D {line.Groups[1].Value};";
            });
        int used = (Array.LastIndexOf(taken, true) + 4) / 4;
        Defaults = MemoryMarshal.Cast<float, Vector4>(floats)[..used].ToArray();
        m_Names = names.ToString();
    }

    private readonly string m_Names;

    public string Name { get; }

    /// <summary>The values of a copy that nobody changed. Their number says how much room each copy takes.</summary>
    public Vector4[] Defaults { get; }

    public List<string> Pictures { get; } = [];

    public bool IsReady => (Quality.Current.SunShadows ? m_Program : m_WithoutShadows) is not null;

    /// <summary>A processor that draws pays for every line of a shader, also for one that is skipped: the levels without shadows have a program of their own.</summary>
    public GpuProgram Program => Quality.Current.SunShadows ? m_Program ??= Compile("") : m_WithoutShadows ??= Compile("#define NO_SHADOWS\n");

    /// <summary>Puts the same corners in the same places, and no colour.</summary>
    public GpuProgram ForShadows => m_ForShadows ??= new(Name, VertexHalf(""), "#version 330 core\nvoid main() {}", []);

    public static Shader Find(string name)
    {
        if (s_Known.TryGetValue(name, out var shader))
            return shader;
        return s_Known[name] = new Shader(name, Content.Text($"shaders/{name}.glsl"));
    }

    /// <summary>Writes a value into the values of a copy; false when the shader has none of that name.</summary>
    public bool Write(Span<Vector4> values, ShaderValue name, Vector4 value)
    {
        if (!m_Places.TryGetValue(name.Number, out var place))
            return false;
        var floats = MemoryMarshal.Cast<Vector4, float>(values);
        for (int i = 0; i < place.Size; i++)
            floats[place.At + i] = value[i];
        return true;
    }

    public Vector4 Read(ReadOnlySpan<Vector4> values, ShaderValue name)
    {
        if (!m_Places.TryGetValue(name.Number, out var place))
            return default;
        var floats = MemoryMarshal.Cast<Vector4, float>(values);
        Vector4 value = default;
        for (int i = 0; i < place.Size; i++)
            value[i] = floats[place.At + i];
        return value;
    }

    public static void Reset() => s_Known.Clear();

    private static int FreePlace(bool[] taken, int size)
    {
        for (int at = 0; at < taken.Length; at++)
            if (at % 4 + size <= 4 && taken.AsSpan(at, size).IndexOf(true) < 0)
                return at;
        return -1;
    }

    private GpuProgram Compile(string defines) => new(Name, VertexHalf(defines), FragmentHalf(defines), Pictures);

    private string VertexHalf(string defines)
    {
        var text = new StringBuilder("#version 330 core\n#define VERTEX\n").Append(defines).Append(m_Names);
        for (int i = 0; i < Defaults.Length; i++)
            text.AppendLine($"layout(location = {FirstValue + i}) in vec4 aValue{i};\nflat out vec4 vValue{i};");
        text.Append(Content.Text("shaders/world.glsl")).AppendLine("#define main ownMain").Append(m_Body).AppendLine("\n#undef main\nvoid main() {");
        // The fragment half reads the same names; OpenGL drops what it doesn't use.
        for (int i = 0; i < Defaults.Length; i++)
            text.AppendLine($"vValue{i} = aValue{i};");
        return text.AppendLine("ownMain(); }").ToString();
    }

    private string FragmentHalf(string defines)
    {
        var text = new StringBuilder("#version 330 core\n").Append(defines).Append(m_Names);
        for (int i = 0; i < Defaults.Length; i++)
            text.AppendLine($"flat in vec4 vValue{i};\n#define aValue{i} vValue{i}");
        return text.Append(Content.Text("shaders/world.glsl")).Append(m_Body).ToString();
    }

    [GeneratedRegex(@"^[ \t]*value\s+(float|int|vec2|vec3|vec4)\s+(\w+)\s*=\s*([^;]*);", RegexOptions.Multiline)]
    private static partial Regex ValueLine();

    [GeneratedRegex(@"^[ \t]*picture\s+(\w+)\s*;", RegexOptions.Multiline)]
    private static partial Regex PictureLine();

    [GeneratedRegex(@"[-+]?(\d+\.?\d*|\.\d+)")]
    private static partial Regex Number();
}
