using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>The few things rlgl lacks. Needs the window.</summary>
internal static unsafe class Gl
{
    public const int Float = 0x1406,
        SignedByte = 0x1400,
        Byte = 0x1401;
    private const int Triangles = 4,
        UnsignedShort = 0x1403,
        UnsignedInt = 0x1405;

    private static readonly nint s_Library = NativeLibrary.Load("raylib", typeof(Raylib).Assembly, null);
    private static delegate* unmanaged<int, int, int, void*, int, void> s_DrawElementsInstanced;
    private static delegate* unmanaged<int, int, int, void*, int, int, void> s_DrawElementsInstancedFrom;
    private static delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> s_BlitFramebuffer;
    private static delegate* unmanaged<void> s_Flush;

    private static delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> BlitFramebuffer =>
        s_BlitFramebuffer is null
            ? s_BlitFramebuffer = (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)Function("glBlitFramebuffer")
            : s_BlitFramebuffer;

    /// <summary>Linux builds export the loader's table of functions, others the loader itself.</summary>
    private static nint Function(string name)
    {
        if (NativeLibrary.TryGetExport(s_Library, "glad_" + name, out nint slot))
            return *(nint*)slot;
        if (!NativeLibrary.TryGetExport(s_Library, "glfwGetProcAddress", out nint find))
            throw new PlatformNotSupportedException($"OpenGL's {name} can't be found.");
        fixed (byte* text = System.Text.Encoding.ASCII.GetBytes(name + '\0'))
            return ((delegate* unmanaged<byte*, nint>)find)(text);
    }

    /// <summary>What the driver calls the thing that draws.</summary>
    public static string RendererName()
    {
        const int renderer = 0x1F01;
        return Marshal.PtrToStringUTF8(((delegate* unmanaged<int, nint>)Function("glGetString"))(renderer)) ?? "";
    }

    /// <summary>The first thing that OpenGL refused since the last question, by its number; else 0.</summary>
    public static int TakeError() => ((delegate* unmanaged<int>)Function("glGetError"))();

    /// <summary>Draws copies of the bound vertex array. rlgl knows 16-bit indices only, and always begins with the first copy.</summary>
    public static void DrawCopies(int indices, bool wide, int first, int copies)
    {
        if (first > 0)
        {
            if (s_DrawElementsInstancedFrom is null)
                s_DrawElementsInstancedFrom = (delegate* unmanaged<int, int, int, void*, int, int, void>)Function(
                    "glDrawElementsInstancedBaseInstance"
                );
            s_DrawElementsInstancedFrom(Triangles, indices, wide ? UnsignedInt : UnsignedShort, null, copies, first);
            return;
        }
        if (!wide)
        {
            Rlgl.DrawVertexArrayElementsInstanced(0, indices, null, copies);
            return;
        }
        if (s_DrawElementsInstanced is null)
            s_DrawElementsInstanced = (delegate* unmanaged<int, int, int, void*, int, void>)Function("glDrawElementsInstanced");
        s_DrawElementsInstanced(Triangles, indices, UnsignedInt, null, copies);
    }

    /// <summary>One read of the texture then compares with the depth in it, and gives a filtered 0 to 1.</summary>
    public static void CompareDepth(uint texture)
    {
        const int texture2D = 0x0DE1,
            compareMode = 0x884C,
            compareFunction = 0x884D,
            compareToTexture = 0x884E,
            lessOrEqual = 0x0203,
            minFilter = 0x2801,
            magFilter = 0x2800,
            linear = 0x2601,
            wrapS = 0x2802,
            wrapT = 0x2803,
            clampToEdge = 0x812F;
        var set = (delegate* unmanaged<int, int, int, void>)Function("glTexParameteri");
        Rlgl.EnableTexture(texture);
        foreach (
            var (key, value) in (ReadOnlySpan<(int, int)>)
                [
                    (compareMode, compareToTexture),
                    (compareFunction, lessOrEqual),
                    (minFilter, linear),
                    (magFilter, linear),
                    (wrapS, clampToEdge),
                    (wrapT, clampToEdge),
                ]
        )
            set(texture2D, key, value);
        Rlgl.DisableTexture();
    }

    /// <summary>One attribute of the bound buffer in the bound vertex array.</summary>
    public static void Attribute(int slot, int parts, int type, int stride, int offset, bool perCopy = false)
    {
        Rlgl.SetVertexAttribute((uint)slot, parts, type, type != Float, stride, offset);
        Rlgl.EnableVertexAttribute((uint)slot);
        if (perCopy)
            Rlgl.SetVertexAttributeDivisor((uint)slot, 1);
    }

    /// <summary>Writes to the start of a buffer.</summary>
    public static void Update(uint buffer, void* data, int bytes)
    {
        // A driver that draws on a thread of its own takes small pieces at once, and makes the game wait for larger ones.
        const int piece = 8000;
        for (int at = 0; at < bytes; at += piece)
            Rlgl.UpdateVertexBuffer(buffer, (byte*)data + at, Math.Min(piece, bytes - at), at);
    }

    /// <summary>
    /// The memory of the bound buffer, where the game may write without a call. A processor that draws on a thread of its own
    /// takes only so much at once, and lets the game wait with the rest of what it is told. Null where a graphics card draws.
    /// </summary>
    public static void* Open(int bytes)
    {
        const int arrayBuffer = 0x8892,
            write = 0x2,
            whileItDraws = 0x40,
            seenAtOnce = 0x80,
            alsoByCalls = 0x100;
        if (!Device.HasSoftwareRenderer || Function("glBufferStorage") is var storage && storage == 0)
            return null;
        ((delegate* unmanaged<int, nint, void*, int, void>)storage)(arrayBuffer, bytes, null, write | whileItDraws | seenAtOnce | alsoByCalls);
        var map = (delegate* unmanaged<int, nint, nint, int, void*>)Function("glMapBufferRange");
        return map(arrayBuffer, 0, bytes, write | whileItDraws | seenAtOnce);
    }

    /// <summary>Has begun what was asked for so far, without waiting for it.</summary>
    public static void Flush()
    {
        if (s_Flush is null)
            s_Flush = (delegate* unmanaged<void>)Function("glFlush");
        s_Flush();
    }

    /// <summary>Copies colours and depth between frames of one size, and leaves the second one bound.</summary>
    public static void Copy(uint from, uint to, int width, int height)
    {
        const int readFrame = 0x8CA8,
            coloursAndDepth = 0x4100,
            nearest = 0x2600;
        Rlgl.EnableFramebuffer(to);
        Rlgl.BindFramebuffer(readFrame, from);
        BlitFramebuffer(0, 0, width, height, 0, 0, width, height, coloursAndDepth, nearest);
        Rlgl.BindFramebuffer(readFrame, to);
    }

    /// <summary>Fills the window with the colours of a frame of another size. rlgl would leave the pixels square.</summary>
    public static void Stretch(uint frame, int width, int height, int windowWidth, int windowHeight)
    {
        const int readFrame = 0x8CA8,
            colours = 0x4000,
            linear = 0x2601;
        Rlgl.BindFramebuffer(readFrame, frame);
        BlitFramebuffer(0, 0, width, height, 0, 0, windowWidth, windowHeight, colours, linear);
        Rlgl.BindFramebuffer(readFrame, 0);
    }

    public static void Bind(int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
    }
}
