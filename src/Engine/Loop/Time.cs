namespace Tumbrix.Engine;

/// <summary>The clocks. Outside physics steps they keep one value through a frame.</summary>
public static class Time
{
    private const float LongestDelta = 0.1f;
    private const int MostSteps = 10;

    private static float s_Scale = 1,
        s_Step = 0.02f;
    private static double s_StepNow,
        s_DueSteps;
    private static float s_FrameDelta,
        s_FrameStep;
    private static DateTime s_FixedUtc;
    private static TimeSpan s_UtcShift;
    private static bool s_IsFixed;

    /// <summary>Game time since the last frame, scaled; inside a step the step's own length.</summary>
    public static float Delta { get; private set; }

    /// <summary>Never scaled, never cut.</summary>
    public static float RealDelta { get; private set; }

    public static double Now { get; private set; }

    public static double RealNow { get; private set; }

    public static long Frame { get; private set; }

    /// <summary>0 to 100; the clocks follow from the next frame.</summary>
    public static float Scale
    {
        get => s_Scale;
        set => s_Scale = Math.Clamp(value, 0, 100);
    }

    /// <summary>Length of a physics step in game time.</summary>
    public static float Step
    {
        get => s_Step;
        set => s_Step = Math.Max(value, 0);
    }

    /// <summary>Within a physics step: this frame has another one.</summary>
    public static bool HasMoreSteps { get; private set; }

    /// <summary>How far the picture lies between the last two physics steps, 0 to 1.</summary>
    public static float Blend => (float)Math.Clamp(s_DueSteps, 0, 1);

    /// <summary>The only wall clock of game, server and tests.</summary>
    public static DateTime Utc => (s_IsFixed ? s_FixedUtc : DateTime.UtcNow) + s_UtcShift;

    /// <summary>Moves the wall clock, for tests and the debug panel.</summary>
    public static void ShiftUtc(TimeSpan by) => s_UtcShift += by;

    /// <summary>Frames last as long as the start option or the test says.</summary>
    public static bool IsFixed => s_IsFixed;

    internal static double At(Clock clock) =>
        clock switch
        {
            Clock.Real => RealNow,
            Clock.Step => s_StepNow,
            _ => Now,
        };

    internal static float DeltaOf(Clock clock) => clock == Clock.Real ? RealDelta : Delta;

    internal static void StartFixed(DateTime utc)
    {
        s_IsFixed = true;
        s_FixedUtc = utc;
    }

    /// <summary>Starts a frame and tells how many physics steps are due in it.</summary>
    internal static int Advance(float real)
    {
        Frame++;
        RealDelta = real;
        RealNow += real;
        if (s_IsFixed)
            s_FixedUtc += TimeSpan.FromSeconds(real);
        s_FrameDelta = Delta = (s_IsFixed ? real : Math.Min(real, LongestDelta)) * s_Scale;
        Now += Delta;
        if (s_Step <= 0 || s_Scale <= 0)
            return 0;
        // Time may be stopped before this frame's steps are taken, and a step without a length would lose every body that is pushed.
        s_FrameStep = s_Step;
        // Kept as a fraction of a step, so that a new step length causes no burst.
        s_DueSteps += Delta / s_Step;
        int steps = (int)(s_DueSteps + 1e-4);
        s_DueSteps = Math.Max(0, s_DueSteps - steps);
        return Math.Min(steps, MostSteps);
    }

    internal static void EnterStep(bool hasMore)
    {
        HasMoreSteps = hasMore;
        Delta = s_FrameStep;
        s_StepNow += s_FrameStep;
    }

    internal static void LeaveSteps() => Delta = s_FrameDelta;

    internal static void Reset()
    {
        s_Scale = 1;
        s_Step = 0.02f;
        s_StepNow = 0;
        s_DueSteps = 0;
        s_FrameDelta = 0;
        Delta = 0;
        RealDelta = 0;
        Now = 0;
        RealNow = 0;
        Frame = 0;
        s_IsFixed = false;
        s_UtcShift = TimeSpan.Zero;
    }
}
