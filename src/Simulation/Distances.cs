namespace Tumbrix.Simulation;

internal static class Distances
{
    /// <summary>Written out, because the sum's order decides who is in reach, and must be the same on every processor.</summary>
    public static float Sqr(Vector3 a, Vector3 b)
    {
        float x = a.X - b.X,
            y = a.Y - b.Y,
            z = a.Z - b.Z;
        return x * x + y * y + z * z;
    }
}
