using System.Runtime.InteropServices;

namespace Tumbrix.Engine;

/// <summary>One of many. What it looks like follows from its effect, its age and its seed.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Particle
{
    public Vector3 Position,
        Velocity;

    /// <summary>Seconds it still has, of how many.</summary>
    public float TimeLeft,
        Life;

    /// <summary>Its own random number, the same for its whole life.</summary>
    public uint Seed;

    /// <summary>Free for whoever moves it.</summary>
    public Vector4 First,
        Second;

    /// <summary>0 when it is born, 1 when it dies.</summary>
    public readonly float Age => Life <= 0 ? 1 : 1 - TimeLeft / Life;

    /// <summary>One of several random numbers from 0 to 1 that belong to its seed.</summary>
    internal readonly float Luck(uint which)
    {
        uint x = Seed + which * 0x9E3779B9;
        x = (x ^ x >> 16) * 0x7FEB352D;
        x = (x ^ x >> 15) * 0x846CA68B;
        return ((x ^ x >> 16) >> 8) / (float)(1 << 24);
    }
}
