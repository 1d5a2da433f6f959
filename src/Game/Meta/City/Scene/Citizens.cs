/*
 * Walks a growing crowd of toys round one closed loop. Tour lays out the points for the spline,
 * GrowTo adds toys, and OnUpdate places them from the clock and their index in the list, so no
 * progress is stored for any of them.
 */
namespace Tumbrix.Meta;

/// <summary>Toys that go about their business: up each of the four streets and down again, and round the fountain from one to the next.</summary>
public sealed class Citizens : Component
{
    private const float Speed = 0.9f,
        Size = 1.45f,
        Lane = 0.4f,
        SquareRadius = 1.5f;

    /// <summary>Each newcomer starts so far round the tour from the one before, which keeps any number of them apart.</summary>
    private const float Spacing = 0.618034f;

    private static readonly string[] s_Kinds = ["toy", "toy-pot", "toy", "toy-cap", "toy-party"];
    private static readonly Vector3 s_Square = new(0, 0.12f, -3.2f);
    private static readonly Vector3[] s_Streets = [new(0, 0, -5.8f), new(6.8f, 0, 0), new(0, 0, 6.8f), new(-6.8f, 0, 0)];

    private readonly List<CrowdUnit> m_Toys = [];
    private readonly Spline m_Tour = new([.. Tour()]);

    /// <summary>
    /// Adds toys up to the count and never takes any away, so a smaller count changes nothing.
    /// </summary>
    public void GrowTo(int count)
    {
        while (m_Toys.Count < count)
        {
            string kind = s_Kinds[m_Toys.Count % s_Kinds.Length];
            var toy = Create(new Template<CrowdUnit>(u => u.File = kind), this, u => u.Scale = new(Size));
            toy.Play("run");
            // Four paces, from 0.5 to 0.65, keep neighbours in the list from running in step.
            toy.Speed = 0.5f + m_Toys.Count % 4 * 0.05f;
            m_Toys.Add(toy);
        }
    }

    protected override void OnUpdate()
    {
        // Counted in laps of the tour, not in units of length.
        double walked = Time.Now * Speed / m_Tour.Length;
        for (int i = 0; i < m_Toys.Count; i++)
        {
            // The whole laps are dropped while it is still a double: 5.9 laps and index 2 give
            // 7.136, so t is 0.136.
            float t = (float)((walked + i * Spacing) % 1);
            m_Toys[i].LocalPosition = m_Tour.Point(t);
            m_Toys[i].LocalRotation = Num.Look(m_Tour.Tangent(t), Vector3.UnitY, m_Toys[i].LocalRotation);
        }
    }

    private static IEnumerable<Vector3> Tour()
    {
        foreach (var street in s_Streets)
        {
            var along = Vector3.Normalize(street);
            // A quarter turn from the street on the ground. Toys go out on this side and return on
            // the other.
            var right = new Vector3(along.Z, 0, -along.X);
            yield return s_Square + Vector3.Normalize(along + right) * SquareRadius;
            foreach (float part in new[] { 0.32f, 0.55f, 0.78f, 0.95f })
                yield return s_Square + street * part + right * Lane;
            yield return s_Square + street;
            foreach (float part in new[] { 0.95f, 0.78f, 0.55f, 0.32f })
                yield return s_Square + street * part - right * Lane;
        }
        // The same point as the first corner, which closes the loop, so the step from t near 1 to
        // 0 is no jump.
        yield return s_Square + Vector3.Normalize(new(-1, 0, -1)) * SquareRadius;
    }
}
