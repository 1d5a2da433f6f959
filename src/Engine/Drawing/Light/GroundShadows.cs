namespace Tumbrix.Engine;

/// <summary>Soft ovals on the ground, stretched away from the sun: all of them are one draw call.</summary>
internal static class GroundShadows
{
    /// <summary>So much above the ground that it doesn't flicker, and so little that nobody sees it.</summary>
    private const float Lift = 0.015f;
    private const float Stretch = 1.35f,
        Shift = 0.45f;

    /// <summary>So many share a copy, as the shader has room for: a processor that draws pays more for a copy than for its corners.</summary>
    private const int InACopy = 4;

    /// <summary>The middle of each, and its radius.</summary>
    private static readonly Vector4[] s_Ovals = new Vector4[InACopy];

    private static int s_Count;
    private static Batch? s_Batch;
    private static Vector3 s_Along,
        s_Across;

    /// <summary>Once for each picture.</summary>
    public static void Begin(Vector3 sun)
    {
        s_Along = new Vector3(-sun.X, 0, -sun.Z);
        s_Along = s_Along.LengthSquared() < 1e-6f ? Vector3.UnitZ : Vector3.Normalize(s_Along);
        s_Across = new Vector3(s_Along.Z, 0, -s_Along.X);
        s_Count = 0;
    }

    public static void Add(DrawList list, Node node, float radius)
    {
        var at = node.WorldPosition;
        float r = radius * MathF.Abs(node.ScaleInWorld.X);
        if (r <= 0 || !list.View.Sees(at, r * 2))
            return;
        s_Ovals[s_Count++] = new(at + s_Along * (r * Shift) + new Vector3(0, Lift, 0), r);
        if (s_Count == InACopy)
            AddCopy(list);
    }

    /// <summary>When all are added.</summary>
    public static void End(DrawList list)
    {
        if (s_Count > 0)
            AddCopy(list);
    }

    public static void Reset() => s_Batch = null;

    private static void AddCopy(DrawList list)
    {
        s_Ovals.AsSpan(s_Count).Clear();
        s_Count = 0;
        var along = s_Along * Stretch;
        s_Batch ??= Make();
        list.Add(s_Batch, new(s_Across.X, 0, s_Across.Z, 0, 0, 1, 0, 0, along.X, 0, along.Z, 0, 0, 0, 0, 1), s_Ovals);
    }

    /// <summary>The height of a corner tells which oval it belongs to.</summary>
    private static Batch Make()
    {
        var quads = new Mesh();
        for (int i = 0; i < InACopy; i++)
        {
            int first = quads.VertexCount;
            foreach (var corner in (ReadOnlySpan<Vector2>)[new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)])
                quads.AddCorner(new(corner.X, i, corner.Y), Vector3.UnitY, corner);
            quads.AddTriangle(first, first + 1, first + 2);
            quads.AddTriangle(first, first + 2, first + 3);
        }
        return quads.BatchOf(Content.Get<Material>("materials/shadow") ?? new Material("shadow", DrawPhase.Mark), false);
    }
}
