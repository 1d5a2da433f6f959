using System.Numerics;

namespace Tumbrix.Maths;

/// <summary>Random numbers from one shared source, so that a seed settles a whole run; new Rng(seed) for others.</summary>
public sealed class Rng
{
    private static Rng s_Shared = new(Environment.TickCount);

    private readonly Random m_Source;

    // A seed gives the same numbers on every machine and every version of .NET.
    public Rng(int seed)
        : this(new Random(seed)) { }

    private Rng(Random source) => m_Source = source;

    public static void Reseed(int seed) => s_Shared = new(seed);

    /// <summary>For tests: the shared numbers come from this source, until the next seed.</summary>
    public static void Use(Random source) => s_Shared = new(source);

    // The shared source

    /// <summary>Without b; equal bounds give a, reversed ones are swapped.</summary>
    public static int Int(int a, int b) => s_Shared.NextInt(a, b);

    /// <summary>From a to b, with b.</summary>
    public static int IntTo(int a, int b) => s_Shared.NextIntTo(a, b);

    /// <summary>From a to b, with both ends.</summary>
    public static float Float(float a = 0, float b = 1) => s_Shared.NextFloat(a, b);

    /// <summary>Anywhere in the disc of radius 1, evenly.</summary>
    public static Vector2 InDisc() => s_Shared.NextInDisc();

    public static float Normal(float mean, float deviation) => s_Shared.NextNormal(mean, deviation);

    public static T Pick<T>(IReadOnlyList<T> list) => s_Shared.NextPick(list);

    public static void Shuffle<T>(IList<T> list) => s_Shared.NextShuffle(list);

    // A source of one's own

    public int NextInt(int a, int b) =>
        a == b ? a
        : a < b ? m_Source.Next(a, b)
        : m_Source.Next(b, a);

    public int NextIntTo(int a, int b) => (int)m_Source.NextInt64(Math.Min(a, b), Math.Max(a, b) + 1L);

    public float NextFloat(float a = 0, float b = 1) => a + (b - a) * (float)(m_Source.Next() / (int.MaxValue - 1d));

    public Vector2 NextInDisc()
    {
        var (sin, cos) = MathF.SinCos(NextFloat(0, MathF.Tau));
        return new Vector2(cos, sin) * MathF.Sqrt(NextFloat());
    }

    public float NextNormal(float mean, float deviation)
    {
        double u = 1 - m_Source.NextDouble();
        return mean + deviation * (float)(Math.Sqrt(-2 * Math.Log(u)) * Math.Cos(Math.Tau * m_Source.NextDouble()));
    }

    public T NextPick<T>(IReadOnlyList<T> list) => list[NextInt(0, list.Count)];

    /// <summary>Every order is equally likely.</summary>
    public void NextShuffle<T>(IList<T> list)
    {
        for (int i = 0; i < list.Count; i++)
        {
            int other = NextInt(i, list.Count);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
