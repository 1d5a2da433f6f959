/*
 * Runs a dial on which an arrow swings over multiplier segments until the player stops it. Build
 * draws the segments of the dial asset and defines the looping swing. Show starts a round, Hold
 * pauses the arrow, and GetResultAndStop takes the result from the arrow's angle.
 * MultiplierUnderArrow follows the arrow until then; GameResultMultiplier speaks for the round
 * only once GetResultAndStop has run.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>An arrow swings over a dial of multipliers; where the player stops it, that is his.</summary>
public sealed class RewardedEndMinigameController : Component
{
    /// <summary>
    /// Radius is a length, from the turning point up to the arc; the other two are degrees to
    /// either side. Reach cuts off the drawn segments, and the arrow turns back 2 degrees before
    /// it, at 14.
    /// </summary>
    private const float Radius = 1500,
        Reach = 16,
        Ends = 14;

    private List<MinigameResultSegment> m_Segments = null!;
    private Node m_RotationArrow = null!;
    private bool m_IsButtonPressed;
    private MinigameResultSegment? m_Result;

    /// <summary>What the stopped arrow gives; without a segment under it the rewards stay as they are.</summary>
    public float GameResultMultiplier => m_Result?.Multiplier ?? 1;

    /// <summary>Below the arrow right now.</summary>
    public float MultiplierUnderArrow => (m_IsButtonPressed ? m_Result : FindSegment(Angle))?.Multiplier ?? 1;

    /// <summary>Degrees, to the left above 0, from -180 to 180.</summary>
    private float Angle
    {
        get
        {
            // The remainder keeps its sign, so one step brings it into range: 350 becomes -10,
            // -190 becomes 170, and -180 becomes 180.
            float angle = m_RotationArrow.LocalEuler.Z % 360;
            return angle > 180 ? angle - 360
                : angle <= -180 ? angle + 360
                : angle;
        }
    }

    protected override void Build(Builder b)
    {
        m_Segments = Content.Get<MinigameDial>("ui/dial")!.Segments;
        var colours = Content.Get<MultiplierVisualConfig>("ui/multipliers")!;
        b.Size(1000, 190)
            .Child("Middle", c =>
            {
                c.At(0, -Radius);
                // The paper below, and its rim, are wide arcs of overlapping pieces.
                for (float angle = -Ends; angle <= Ends; angle += 2)
                    Piece($"Rim{angle}", angle, 156, 152, "dial-rim");
                // Two degrees at this radius are about 52 units of arc, so pieces 140 wide overlap
                // without gaps.
                for (float angle = -Ends; angle <= Ends; angle += 2)
                    Piece($"Paper{angle}", angle, 140, 136, "dial");
                foreach (var segment in m_Segments)
                {
                    // The asset's segments have to cover the circle from -180 to 180, but only the
                    // part within Reach is drawn. One from 8 to 180 is drawn from 8 to 16, turned
                    // to 12 degrees and about 199 wide: 8 degrees of arc are 209, less 10.
                    // FindSegment still uses the uncut angles.
                    float from = MathF.Max(segment.MinMaxRotation.X, -Reach),
                        to = MathF.Min(segment.MinMaxRotation.Y, Reach);
                    c.Child($"x{segment.Multiplier}", s =>
                        s.Turn(new Vector3(0, 0, (from + to) / 2))
                            .Child("Place", p =>
                                p.At(0, Radius)
                                    .Size((to - from) * MathF.PI / 180 * Radius - 10, 104)
                                    .Panel("dial-segment", x => x.Face = colours.GetVisualData(segment.Multiplier).Color)
                                    .Text("heading", "x" + segment.Multiplier.ToString(Localization.Culture), size: new(160, 80))
                            )
                    );
                }
                // The node sits at the turning point and the picture far above it, so turning the
                // node sweeps the picture along the arc. The clip goes from 14 to -14 degrees and
                // back, and so loops without a jump.
                c.Child(out m_RotationArrow, a =>
                    a.Image("pictures/marker", size: new(72, 70), at: new(0, Radius + 74))
                        .Clip("Active", 1.9f, k =>
                            k.LocalTurnTo(-Reach + 2, Axis.Z, Ease.InOutSine, from: Reach - 2, seconds: 0.95f)
                                .LocalTurnTo(Reach - 2, Axis.Z, Ease.InOutSine, from: -Reach + 2, at: 0.95f, seconds: 0.95f)
                                .Loop()
                        )
                );

                void Piece(string name, float angle, float width, float height, string panel) =>
                    c.Child(name, s => s.Turn(new Vector3(0, 0, angle)).Child("Place", p => p.At(0, Radius).Size(width, height).Panel(panel)));
            });
    }

    /// <summary>
    /// Sets the speed back to 1, as a stop or a Hold leaves it at 0, and clears the flag so that a
    /// new result can be taken.
    /// </summary>
    public void Show()
    {
        Active = true;
        m_IsButtonPressed = false;
        var swing = m_RotationArrow.Get<Animator>()!;
        swing.Speed = 1;
        swing.Play("Active");
    }

    public void Hide() => Active = false;

    /// <summary>The arrow waits under a finger, which takes longer to lift than the arrow to cross a segment.</summary>
    public void Hold(bool held) => m_RotationArrow.Get<Animator>()!.Speed = held || m_IsButtonPressed ? 0 : 1;

    /// <summary>The first call decides.</summary>
    public void GetResultAndStop()
    {
        if (m_IsButtonPressed)
            return;
        m_Result = GetMiniGameResult();
        // From here MultiplierUnderArrow gives the stored result, and Hold(false) no longer sets
        // the arrow going.
        m_IsButtonPressed = true;
        m_RotationArrow.Get<Animator>()!.Speed = 0;
    }

    public MinigameResultSegment? GetMiniGameResult()
    {
        var segment = FindSegment(Angle);
        // The null is passed on, and both multiplier properties read it as 1.
        if (segment is null)
            Log.Error($"No multiplier lies at {Angle} degrees", this);
        return segment;
    }

    /// <summary>
    /// Both ends count, so two segments can match on a shared border, and the larger multiplier
    /// wins: at exactly 8, between x2 up to 8 and x3 from 8, it is x3. With no match MaxBy gives
    /// null.
    /// </summary>
    private MinigameResultSegment? FindSegment(float angle) =>
        m_Segments.Where(segment => segment.MinMaxRotation.X <= angle && angle <= segment.MinMaxRotation.Y).MaxBy(segment => segment.Multiplier);
}
