namespace Tumbrix.Engine;

/// <summary>Soft ovals on the ground, stretched away from the sun: all of them are one draw call.</summary>
internal static class GroundShadows
{
    /// <summary>So much above the ground that it doesn't flicker, and so little that nobody sees it.</summary>
    private const float Lift = 0.015f;
    private const float Stretch = 1.35f,
        Shift = 0.45f;

    private static Batch? s_Batch;
    private static Vector3 s_Along,
        s_Across;

    /// <summary>Once for each picture.</summary>
    public static void Begin(Vector3 sun)
    {
        s_Along = new Vector3(-sun.X, 0, -sun.Z);
        s_Along = s_Along.LengthSquared() < 1e-6f ? Vector3.UnitZ : Vector3.Normalize(s_Along);
        s_Across = new Vector3(s_Along.Z, 0, -s_Along.X);
    }

    public static void Add(DrawList list, Node node, float radius)
    {
        var at = node.WorldPosition;
        float r = radius * MathF.Abs(node.ScaleInWorld.X);
        if (r <= 0 || !list.View.Sees(at, r * 2))
            return;
        Vector3 along = s_Along * (r * Stretch),
            across = s_Across * r,
            centre = at + s_Along * (r * Shift);
        var place = new Matrix4x4(across.X, 0, across.Z, 0, 0, 1, 0, 0, along.X, 0, along.Z, 0, centre.X, at.Y + Lift, centre.Z, 1);
        s_Batch ??= Make();
        list.Add(s_Batch, place, s_Batch.Material.Values);
    }

    public static void Reset() => s_Batch = null;

    private static Batch Make()
    {
        var quad = new Mesh();
        quad.Set(
            [new(-1, 0, -1), new(-1, 0, 1), new(1, 0, 1), new(1, 0, -1)],
            [],
            [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)],
            [0, 1, 2, 0, 2, 3]
        );
        return quad.BatchOf(Content.Get<Material>("materials/shadow") ?? new Material("shadow", DrawPhase.Mark), false);
    }
}
