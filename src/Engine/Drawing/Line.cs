/*
 * Turns a list of world points into a strip of triangles that faces the eye. SetPoints stores the
 * points and marks them as changed; the corners are made in Gather, which calls Fill when the
 * points or the eye differ from the last filling. Corners are already in world space, so they are
 * drawn with the identity matrix.
 */
using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>A band along points in the world that always faces the camera.</summary>
public sealed class Line : Visual, IColored
{
    private static readonly ShaderValue s_Color = new("_Color");

    private readonly Mesh m_Mesh = new();
    private readonly List<Vector3> m_Points = [];
    private Vector3 m_DrawnFrom;
    private bool m_IsChanged;
    private Rgba m_Color = Rgba.White;

    /// <summary>In metres.</summary>
    public float Width = 0.1f;

    public Rgba Color
    {
        get => m_Color;
        set
        {
            m_Color = value;
            Set(s_Color, value);
        }
    }

    public ReadOnlySpan<Vector3> Points => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(m_Points);

    public void SetPoints(params ReadOnlySpan<Vector3> points)
    {
        if (points.SequenceEqual(Points))
            return;
        m_Points.Clear();
        m_Points.AddRange(points);
        m_IsChanged = true;
    }

    protected internal override void Build(Builder b) =>
        Slots = [new Slot(m_Mesh, Content.Get<Material>("materials/line") ?? new Material("line", DrawPhase.Film) { TwoSided = true })];

    protected override void OnDestroy() => m_Mesh.Dispose();

    internal override void Gather(DrawList list)
    {
        if (m_Points.Count < 2 || (list.Layers & 1 << Node.Layer) == 0)
            return;
        if (m_IsChanged || m_DrawnFrom != list.Eye)
            Fill(list.Eye);
        Gather(list, Slots[0], Matrix4x4.Identity);
    }

    private void Fill(Vector3 eye)
    {
        m_IsChanged = false;
        m_DrawnFrom = eye;
        m_Mesh.Clear();
        for (int i = 0; i < m_Points.Count; i++)
        {
            // Taken from the neighbour before to the one after, which evens out bends; an end
            // point stands in for its missing neighbour.
            var along = m_Points[Math.Min(i + 1, m_Points.Count - 1)] - m_Points[Math.Max(i - 1, 0)];
            var side = Vector3.Cross(along, m_Points[i] - eye);
            // Where both neighbours coincide or the line runs straight at the eye, normalizing a
            // zero vector would give NaN, so the band has no width there.
            side = side.LengthSquared() < 1e-12f ? default : Vector3.Normalize(side) * (Width / 2);
            float t = (float)i / (m_Points.Count - 1);
            m_Mesh.AddCorner(m_Points[i] - side, Vector3.UnitY, new(t, 0));
            m_Mesh.AddCorner(m_Points[i] + side, Vector3.UnitY, new(t, 1));
            if (i == 0)
                continue;
            // Point i owns corners 2i and 2i + 1: for i = 1 the triangles are 0, 1, 3 and 0, 3, 2.
            int at = i * 2;
            m_Mesh.AddTriangle(at - 2, at - 1, at + 1);
            m_Mesh.AddTriangle(at - 2, at + 1, at);
        }
    }
}

public sealed partial class Builder
{
    public Builder Line(out Line line, Action<Line>? values = null, [CallerArgumentExpression(nameof(line))] string name = "") =>
        AddChild(out line, name, values);
}
