namespace Tumbrix.Maths;

/// <summary>Random numbers from one shared source, so that a seed settles a whole run; new Rng(seed) for others.</summary>
public sealed class Rng(int seed)
{
    private static Rng s_Shared = new(Environment.TickCount);
    private readonly Random m_Source = new(seed);

    public static void Reseed(int seed) => s_Shared = new(seed);

    /// <summary>Without b; equal bounds give a, reversed ones are swapped.</summary>
    public static int Int(int a, int b) => s_Shared.NextInt(a, b);

    public int NextInt(int a, int b) => a == b ? a : a < b ? m_Source.Next(a, b) : m_Source.Next(b, a);
}
