/*
 * Copies lists of quads to the graphics card and draws them instanced, six vertices for each quad.
 * Draw prepares the shader on first use, finds or makes the list's buffer, uploads when the
 * versions differ, then binds the pictures of each run and draws it. Buffers are kept by list
 * until Forget or Reset, so a list that is done with must go through Forget to free its own.
 */
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>Draws lists of quads: one draw call for each run. A canvas's list goes to the graphics card only when it changed.</summary>
internal static unsafe class UiBatch
{
    private sealed class Buffer
    {
        public uint Array,
            Vertices;
        /// <summary>
        /// Room counts quads, not bytes. A list's Version starts at 0, so -1 makes the first Draw
        /// upload.
        /// </summary>
        public int Room,
            Version = -1;
    }

    private static readonly Dictionary<QuadList, Buffer> s_Buffers = [];
    private static uint s_Program;
    private static int s_Transform;

    public static void Draw(QuadList quads, in Matrix4x4 transform, bool inWorld)
    {
        if (quads.Count == 0)
            return;
        if (s_Program == 0)
            Prepare();
        if (!s_Buffers.TryGetValue(quads, out var buffer))
            s_Buffers[quads] = buffer = new();
        // What raylib has gathered so far must go out first, or it would be drawn later, over the
        // interface and with the state set below.
        Rlgl.DrawRenderBatchActive();
        if (buffer.Version != quads.Version)
            Upload(quads, buffer);

        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableBackfaceCulling();
        if (inWorld)
        {
            Rlgl.EnableDepthTest();
            Rlgl.DisableDepthMask();
        }
        else
            Rlgl.DisableDepthTest();
        Rlgl.EnableShader(s_Program);
        // raylib's matrices lie row by row; System.Numerics' are their transpose.
        Rlgl.SetUniformMatrix(s_Transform, Matrix4x4.Transpose(transform));
        // New pixels go through slot 0, so the letters take it last.
        Span<uint> pictures = stackalloc uint[QuadList.PicturesInRun];
        Rlgl.EnableVertexArray(buffer.Array);
        for (int run = 0; run < quads.Runs; run++)
        {
            var (start, end) = quads.Run(run);
            if (end == start)
                continue;
            Rlgl.ActiveTextureSlot(0);
            // The ids are read before any is bound, because a page's Id may create or fill its
            // texture, which changes what is bound.
            for (int slot = 0; slot < pictures.Length; slot++)
                pictures[slot] = quads.Picture(run, slot)?.Id ?? 0;
            uint letters = GlyphAtlas.Texture();
            for (int slot = 0; slot < pictures.Length; slot++)
                if (pictures[slot] != 0)
                    Gl.Bind(slot + 1, pictures[slot]);
            Gl.Bind(0, letters);
            // This instanced draw takes no first instance, so the attributes are moved to the
            // run's first quad instead.
            if (run > 0)
                Point(buffer, start);
            Rlgl.DrawVertexArrayInstanced(0, 6, end - start);
            Renderer.Count((end - start) * 2);
        }
        // The vertex array remembers its offsets; an unchanged list skips Upload next time, and
        // its first run expects them at 0.
        if (quads.Runs > 1)
            Point(buffer, 0);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        for (int slot = QuadList.PicturesInRun; slot >= 0; slot--)
        {
            Rlgl.ActiveTextureSlot(slot);
            Rlgl.DisableTexture();
        }
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    public static void Forget(QuadList quads)
    {
        // The entry goes even without a window; only the calls to the graphics card need one.
        if (!s_Buffers.Remove(quads, out var buffer) || !Raylib.IsWindowReady())
            return;
        Rlgl.UnloadVertexArray(buffer.Array);
        Rlgl.UnloadVertexBuffer(buffer.Vertices);
    }

    /// <summary>The window is gone, and everything on the graphics card with it.</summary>
    public static void Reset()
    {
        s_Buffers.Clear();
        s_Program = 0;
    }

    private static void Upload(QuadList quads, Buffer buffer)
    {
        if (buffer.Array == 0)
            buffer.Array = Rlgl.LoadVertexArray();
        fixed (Quad* items = quads.Items)
        {
            // Grows to the array's whole length, not to Count: 70 quads lie in an array of 128, so
            // the list can reach 128 before it needs another buffer. A new buffer has a new id, so
            // the attributes must be pointed at it again.
            if (buffer.Room < quads.Count)
            {
                if (buffer.Vertices != 0)
                    Rlgl.UnloadVertexBuffer(buffer.Vertices);
                buffer.Room = quads.Items.Length;
                Rlgl.EnableVertexArray(buffer.Array);
                buffer.Vertices = Rlgl.LoadVertexBuffer(items, buffer.Room * sizeof(Quad), true);
                Point(buffer, 0);
                Rlgl.DisableVertexArray();
            }
            else
                Gl.Update(buffer.Vertices, items, quads.Count * sizeof(Quad));
        }
        buffer.Version = quads.Version;
    }

    /// <summary>Lets the attributes begin at a quad.</summary>
    private static void Point(Buffer buffer, int first)
    {
        Rlgl.EnableVertexBuffer(buffer.Vertices);
        int at = first * sizeof(Quad);
        // Must follow the order of Quad's fields: six of 16 bytes, then from byte 96 six packed
        // colours of 4, together 120. Divisor 1 moves on by one quad per instance, not per vertex.
        for (uint slot = 0; slot < 12; slot++)
        {
            bool isColour = slot >= 6;
            Rlgl.SetVertexAttribute(slot, 4, isColour ? Gl.Byte : Gl.Float, isColour, sizeof(Quad), at);
            Rlgl.EnableVertexAttribute(slot);
            Rlgl.SetVertexAttributeDivisor(slot, 1);
            at += isColour ? 4 : 16;
        }
        Rlgl.DisableVertexBuffer();
    }

    private static void Prepare()
    {
        s_Program = Raylib.LoadShaderFromMemory(Source("interface.vert"), Source("interface.frag")).Id;
        // raylib hands back its default shader when compiling fails, so that id means an error.
        if (s_Program == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException("The interface's shader does not compile; see the log.");
        s_Transform = Uniform("uTransform");
        // Uniforms are set on the active shader; the slots stay with the program, so once is
        // enough.
        Rlgl.EnableShader(s_Program);
        SetSlot("uGlyphs", 0);
        for (int slot = 0; slot < QuadList.PicturesInRun; slot++)
            SetSlot($"uPicture{slot}", slot + 1);
        Rlgl.DisableShader();

        static string Source(string file) => "#version 330 core\n" + Content.Text("shaders/" + file);

        static void SetSlot(string name, int slot) => Rlgl.SetUniform(Uniform(name), &slot, (int)ShaderUniformDataType.Int, 1);

        static int Uniform(string name)
        {
            fixed (byte* p = System.Text.Encoding.ASCII.GetBytes(name + '\0'))
                return Rlgl.GetLocationUniform(s_Program, (sbyte*)p);
        }
    }
}
