/*
 * Holds rings by pixel and real start time and paints them as bricks until their age reaches 1.
 * Add appends, Update drops the finished ones, and Draw refills one shared quad list from those
 * left.
 */
namespace Tumbrix.Engine;

/// <summary>Rings that spread from the finger, over everything else, where nothing can sink under it.</summary>
internal static class Ripples
{
    private record struct Ripple(Vector2 Pixel, double Began);

    private static readonly List<Ripple> s_Spreading = [];
    private static readonly QuadList s_Quads = new();

    public static int Count => s_Spreading.Count;

    public static void Add(Vector2 pixel) => s_Spreading.Add(new(pixel, Time.RealNow));

    public static void Update()
    {
        // Rings are appended in order of time and share one RippleTime, so the oldest stands first
        // and the loop may stop at the first unfinished one.
        while (s_Spreading.Count > 0 && Age(s_Spreading[0]) >= 1)
            s_Spreading.RemoveAt(0);
    }

    public static void Draw(in Matrix4x4 window)
    {
        if (s_Spreading.Count == 0)
            return;
        var press = StyleSheet.Current.Press;
        float unit = MathF.Min(Screen.Width / (float)Screen.CanvasWidth, Screen.Height / (float)Screen.CanvasHeight);
        s_Quads.Clear();
        var brush = new Brush(s_Quads, 1);
        foreach (var ripple in s_Spreading)
        {
            float age = Num.Clamp01(Age(ripple)),
                radius = press.RippleRadius * unit * Num.Lerp(0.3f, 1, Ease.OutCubic.At(age));
            // The filling fades evenly, the stroke later: at age 0.5 their alphas are 0.15 and
            // 0.75, and the stroke has 0.65 of its width.
            var glow = Rgba.White.WithAlpha(0.3f * (1 - age));
            var look = new BrickLook
            {
                Upper = glow,
                Lower = glow,
                StrokeColor = Rgba.White.WithAlpha(1 - age * age),
                Radius = radius,
                Stroke = press.RippleStroke * unit * (1 - 0.7f * age),
                GradientEnd = 1,
            };
            brush.Brick(ripple.Pixel - new Vector2(radius), ripple.Pixel + new Vector2(radius), look);
        }
        UiBatch.Draw(s_Quads, window, inWorld: false);
    }

    public static void Reset() => s_Spreading.Clear();

    /// <summary>
    /// Subtracted as doubles before the cast, so a long running time costs no precision.
    /// </summary>
    private static float Age(Ripple ripple) => (float)(Time.RealNow - ripple.Began) / StyleSheet.Current.Press.RippleTime;
}
