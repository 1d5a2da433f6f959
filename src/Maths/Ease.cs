/*
 * Maps the time of a movement, 0 to 1, to how far it has come. A named ease is a shape and a side:
 * In holds the formula of each shape, and At mirrors or halves it for the other sides. A curve,
 * where there is one, takes the place of both.
 */
namespace Tumbrix.Maths;

/// <summary>How a movement gathers and loses speed: one of the named ways, or any curve from 0 to 1.</summary>
public readonly struct Ease : IEquatable<Ease>
{
    private enum Shape : byte
    {
        /// <summary>
        /// Must stay the zero value: default(Ease) and eases made from a curve leave the shape
        /// unset.
        /// </summary>
        Linear,
        Sine,
        Quad,
        Cubic,
        Quart,
        Back,
        Bounce,
    }

    private enum Side : byte
    {
        In,
        Out,
        InOut,
    }

    private const float Overshoot = 1.70158f;

    public static readonly Ease Linear = default,
        InSine = new(Shape.Sine, Side.In),
        OutSine = new(Shape.Sine, Side.Out),
        InOutSine = new(Shape.Sine, Side.InOut),
        InQuad = new(Shape.Quad, Side.In),
        OutQuad = new(Shape.Quad, Side.Out),
        InOutQuad = new(Shape.Quad, Side.InOut),
        InCubic = new(Shape.Cubic, Side.In),
        OutCubic = new(Shape.Cubic, Side.Out),
        InOutCubic = new(Shape.Cubic, Side.InOut),
        InQuart = new(Shape.Quart, Side.In),
        OutQuart = new(Shape.Quart, Side.Out),
        InOutQuart = new(Shape.Quart, Side.InOut),
        InBack = new(Shape.Back, Side.In),
        OutBack = new(Shape.Back, Side.Out),
        InOutBack = new(Shape.Back, Side.InOut),
        InBounce = new(Shape.Bounce, Side.In),
        OutBounce = new(Shape.Bounce, Side.Out),
        InOutBounce = new(Shape.Bounce, Side.InOut);

    private readonly Shape m_Shape;
    private readonly Side m_Side;
    private readonly Curve? m_Curve;

    private Ease(Shape shape, Side side)
    {
        m_Shape = shape;
        m_Side = side;
    }

    private Ease(Curve curve) => m_Curve = curve;

    /// <summary>
    /// A null curve gives the linear ease.
    /// </summary>
    public static implicit operator Ease(Curve curve) => new(curve);

    /// <summary>Finds an ease by the name that it has in code.</summary>
    public static bool TryParse(string name, out Ease ease)
    {
        ease = default;
        if (name == nameof(Linear))
            return true;
        // InOut has to come before In: "InOutSine" also starts with "In", which would leave
        // "OutSine", no shape, and fail.
        foreach (var side in (ReadOnlySpan<Side>)[Side.InOut, Side.In, Side.Out])
        {
            if (!name.StartsWith(side.ToString(), StringComparison.Ordinal))
                continue;
            string shape = name[side.ToString().Length..];
            // Enum.TryParse also takes numbers, so "In2" would pass as Quad; comparing the name
            // found with the text refuses it. "InLinear" is refused too, as Linear has no sides.
            if (!Enum.TryParse(shape, out Shape found) || found == Shape.Linear || found.ToString() != shape)
                return false;
            ease = new(found, side);
            return true;
        }
        return false;
    }

    /// <summary>How far the movement has come at a moment, both 0 to 1; Back goes beyond.</summary>
    public float At(float t)
    {
        // Asked first, since an ease with a curve has the shape Linear as well. The curve's value
        // is not clamped.
        if (m_Curve is not null)
            return m_Curve.At(t);
        if (m_Shape == Shape.Linear || t is <= 0 or >= 1)
            return Num.Clamp01(t);
        // Out is In run backwards and upside down: OutQuad at 0.25 is 1 - 0.75² = 0.4375. InOut
        // fits both into half the time and half the way: InOutQuad at 0.25 is 0.5² / 2 = 0.125.
        return m_Side switch
        {
            Side.In => In(t, Overshoot),
            Side.Out => 1 - In(1 - t, Overshoot),
            // The overshoot is 1.525 times as large here: half the way would halve what one sees of it.
            _ => t < 0.5f ? In(2 * t, Overshoot * 1.525f) / 2 : 1 - In(2 - 2 * t, Overshoot * 1.525f) / 2,
        };
    }

    /// <summary>
    /// Back dips below 0 at first: about -0.088 at t = 0.5 with the plain overshoot. Bounce is
    /// written from its Out side, so it is mirrored here.
    /// </summary>
    private float In(float t, float overshoot) =>
        m_Shape switch
        {
            Shape.Sine => 1 - MathF.Cos(t * MathF.PI / 2),
            Shape.Quad => t * t,
            Shape.Cubic => t * t * t,
            Shape.Quart => t * t * t * t,
            Shape.Back => t * t * ((overshoot + 1) * t - overshoot),
            _ => 1 - Bounce(1 - t),
        };

    private static float Bounce(float t)
    {
        // High is 2.75², so the first arc reaches exactly 1 at Part. Each later arc is centred in
        // its own stretch and raised so that it meets 1 at both ends: the second is half a Part to
        // either side, 0.25 + 0.75. Changing one number alone makes the movement jump.
        const float High = 7.5625f,
            Part = 1 / 2.75f;
        if (t < Part)
            return Arc(t);
        if (t < 2 * Part)
            return Arc(t - 1.5f * Part) + 0.75f;
        if (t < 2.5f * Part)
            return Arc(t - 2.25f * Part) + 0.9375f;
        return Arc(t - 2.625f * Part) + 0.984375f;

        static float Arc(float fromMiddle) => High * fromMiddle * fromMiddle;
    }

    /// <summary>
    /// Curves compare by reference: two with the same keys are different eases.
    /// </summary>
    public bool Equals(Ease other) => m_Shape == other.m_Shape && m_Side == other.m_Side && m_Curve == other.m_Curve;

    public override bool Equals(object? obj) => obj is Ease other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(m_Shape, m_Side, m_Curve);

    public override string ToString() =>
        m_Curve is not null ? "curve"
        : m_Shape == Shape.Linear ? "Linear"
        : $"{m_Side}{m_Shape}";
}
