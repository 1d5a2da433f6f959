using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>A compiled pair of vertex and fragment shader with its uniforms by name.</summary>
internal sealed unsafe class GpuProgram
{
    private readonly Dictionary<string, int> m_Uniforms = [];

    public GpuProgram(string name, string vertex, string fragment, IReadOnlyList<string> pictures)
    {
        Pictures = pictures;
        Id = Raylib.LoadShaderFromMemory(vertex, fragment).Id;
        IsBroken = Id == Rlgl.GetShaderIdDefault();
        if (IsBroken)
            Log.Error($"The shader '{name}' does not compile; OpenGL's own words are above.");
    }

    public uint Id { get; }

    public bool IsBroken { get; }

    /// <summary>Its textures, in order of their slots.</summary>
    public IReadOnlyList<string> Pictures { get; }

    /// <summary>The picture for which the camera's and the air's values were set last.</summary>
    public int Pass { get; set; }

    public int this[string uniform]
    {
        get
        {
            if (m_Uniforms.TryGetValue(uniform, out int at))
                return at;
            fixed (byte* text = System.Text.Encoding.ASCII.GetBytes(uniform + '\0'))
                at = Rlgl.GetLocationUniform(Id, (sbyte*)text);
            return m_Uniforms[uniform] = at;
        }
    }

    public void Use() => Rlgl.EnableShader(Id);

    // The program must be in use. raylib's matrices are the transpose of System.Numerics'.

    public void Set(string name, in Matrix4x4 value) => Rlgl.SetUniformMatrix(this[name], Matrix4x4.Transpose(value));

    public void Set(string name, Vector4 value) => Rlgl.SetUniform(this[name], &value, (int)ShaderUniformDataType.Vec4, 1);

    public void Set(string name, Vector3 value) => Rlgl.SetUniform(this[name], &value, (int)ShaderUniformDataType.Vec3, 1);

    public void Set(string name, int value) => Rlgl.SetUniform(this[name], &value, (int)ShaderUniformDataType.Int, 1);
}
