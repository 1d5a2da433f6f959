using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Tumbrix.Simulation;

/// <summary>
/// The bounds of the triggers that one side can touch. They sort out, eight triggers at once, what a unit is nowhere near;
/// the exact test of the shape then decides.
/// </summary>
internal sealed class TriggerBoxes
{
    public const int AtOnce = 8;

    /// <summary>The exact test rounds differently; no box may say no where it says yes.</summary>
    private const float Margin = 0.01f;

    private TriggerOpti[] m_Triggers = new TriggerOpti[AtOnce];
    private float[] m_MinX = new float[AtOnce],
        m_MaxX = new float[AtOnce],
        m_MinZ = new float[AtOnce],
        m_MaxZ = new float[AtOnce];

    /// <summary>1 where the unit's reach counts, 0 where its size does.</summary>
    private float[] m_ByReach = new float[AtOnce];

    public int Count { get; private set; }

    public void Clear() => Count = 0;

    public ref readonly TriggerOpti Trigger(int i) => ref m_Triggers[i];

    public void Add(in TriggerOpti trigger)
    {
        if (Count == m_Triggers.Length)
            Grow();
        var (min, max) = BoundsOf(trigger.Collider);
        m_Triggers[Count] = trigger;
        m_MinX[Count] = min.X - Margin;
        m_MinZ[Count] = min.Y - Margin;
        m_MaxX[Count] = max.X + Margin;
        m_MaxZ[Count] = max.Y + Margin;
        m_ByReach[Count] = trigger.IsLinkedToAttackable ? 1 : 0;
        Count++;
    }

    /// <summary>A bit for each of the eight triggers from the given one on that the unit may touch.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public uint Near(int first, Vector3 position, float reach, float size)
    {
        var x = Vector256.Create(position.X);
        var z = Vector256.Create(position.Z);
        var radius = Vector256.ConditionalSelect(
            Vector256.GreaterThan(Load(m_ByReach, first), Vector256<float>.Zero),
            Vector256.Create(reach),
            Vector256.Create(size)
        );
        var near =
            Vector256.GreaterThanOrEqual(x + radius, Load(m_MinX, first))
            & Vector256.LessThanOrEqual(x - radius, Load(m_MaxX, first))
            & Vector256.GreaterThanOrEqual(z + radius, Load(m_MinZ, first))
            & Vector256.LessThanOrEqual(z - radius, Load(m_MaxZ, first));
        int left = Count - first;
        uint all = left >= AtOnce ? 0xFF : (1u << left) - 1;
        return near.ExtractMostSignificantBits() & all;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector256<float> Load(float[] column, int first) => Vector256.LoadUnsafe(ref column[first]);

    private static (Vector2 Min, Vector2 Max) BoundsOf(GeometryCollision.ICollider shape)
    {
        switch (shape)
        {
            case LineColliderData line:
                return (Vector2.Min(line.Point1, line.Point2), Vector2.Max(line.Point1, line.Point2));
            case RectangleColliderData r when IsTrueRectangle(r):
                Vector2 a = r.Side1.Point1,
                    b = r.Side2.Point1,
                    c = r.Side3.Point1,
                    d = r.Side4.Point1;
                return (Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
            case RectangleColliderData r:
                return (r.Center - new Vector2(r.ContainerSphereRadius), r.Center + new Vector2(r.ContainerSphereRadius));
            default:
                var circle = (CircleColliderData)shape;
                return (circle.Center - new Vector2(circle.Radius), circle.Center + new Vector2(circle.Radius));
        }
    }

    /// <summary>Four corners that form no rectangle can have an inside that reaches beyond them.</summary>
    private static bool IsTrueRectangle(RectangleColliderData r)
    {
        float slack = 1e-4f * r.ContainerSphereRadius;
        return Vector2.Distance(r.Side2.Point1, r.Center) is var b
            && Vector2.Distance(r.Side4.Point1, r.Center) is var d
            && MathF.Abs(b - r.ContainerSphereRadius) <= slack
            && MathF.Abs(d - r.ContainerSphereRadius) <= slack
            && Vector2.Distance(r.Side2.Point1 + r.Side4.Point1, r.Center * 2) <= slack;
    }

    private void Grow()
    {
        int length = m_Triggers.Length * 2;
        Array.Resize(ref m_Triggers, length);
        Array.Resize(ref m_MinX, length);
        Array.Resize(ref m_MaxX, length);
        Array.Resize(ref m_MinZ, length);
        Array.Resize(ref m_MaxZ, length);
        Array.Resize(ref m_ByReach, length);
    }
}
