using System.Collections.Concurrent;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>What meshes and pictures still had on the graphics card when nobody held them any more. Only the thread that draws may free it.</summary>
internal static class Leftovers
{
    internal enum Kind
    {
        Buffer,
        VertexArray,
        Texture,
    }

    private static readonly ConcurrentQueue<(Kind Kind, uint Id)> s_Waiting = [];

    /// <summary>May be called from any thread.</summary>
    public static void Add(Kind kind, uint id)
    {
        if (id != 0)
            s_Waiting.Enqueue((kind, id));
    }

    public static void Free()
    {
        while (s_Waiting.TryDequeue(out var left))
        {
            if (left.Kind == Kind.Buffer)
                Rlgl.UnloadVertexBuffer(left.Id);
            else if (left.Kind == Kind.VertexArray)
                Rlgl.UnloadVertexArray(left.Id);
            else
                Rlgl.UnloadTexture(left.Id);
        }
    }
}
