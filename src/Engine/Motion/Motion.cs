namespace Tumbrix.Engine;

/// <summary>Tweens, animators, timelines, particles and virtual cameras, in this order.</summary>
internal static class Motion
{
    /// <summary>What runs on the step clock, before the bodies move.</summary>
    public static void Step()
    {
        Tweens.Run(inStep: true);
        ClipPlayer.RunAll(inStep: true);
    }

    public static void Run()
    {
        Tweens.Run(inStep: false);
        ClipPlayer.RunAll(inStep: false);
    }

    public static void Reset()
    {
        Tweens.Reset();
        ClipPlayer.Reset();
    }
}
