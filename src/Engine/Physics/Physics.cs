namespace Tumbrix.Engine;

/// <summary>Ground bodies, shapes and rays.</summary>
public static partial class Physics
{
    private static readonly uint[] s_Ignored = new uint[32];

    /// <summary>Downwards, in metres per second squared.</summary>
    public static float Gravity { get; set; } = -9.81f;

    /// <summary>Bodies and shapes on these two layers go through each other unnoticed.</summary>
    public static void Ignore(int a, int b, bool ignore = true)
    {
        if (ignore)
        {
            s_Ignored[a] |= 1u << b;
            s_Ignored[b] |= 1u << a;
        }
        else
        {
            s_Ignored[a] &= ~(1u << b);
            s_Ignored[b] &= ~(1u << a);
        }
    }

    internal static bool IsIgnored(int a, int b) => (s_Ignored[a] & 1u << b) != 0;

    /// <summary>Before anything moves in a step.</summary>
    internal static void BeginStep()
    {
        StepPose.BeginAll();
        Ground.LookForJumps();
        Physics2D.BeginStep();
    }

    internal static void Step()
    {
        Ground.Step(Time.Delta);
        Physics2D.Step(Time.Delta);
    }

    /// <summary>After everything has moved in a step.</summary>
    internal static void EndStep()
    {
        StepPose.EndAll();
        Ground.EndStep();
        Physics2D.EndStep();
    }

    internal static void Reset()
    {
        Gravity = -9.81f;
        Array.Clear(s_Ignored);
        s_Colliders.Clear();
        StepPose.Reset();
        Ground.Reset();
        Physics2D.Reset();
    }
}
