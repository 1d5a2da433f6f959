/*
 * Shows a won sum as a plus sign and a shortened number that pops up, climbs and shrinks away in
 * one clip. Coins writes the text and Rise plays the clip; neither calls the other, so the sum has
 * to be set before it rises.
 */
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>Coins that the player has just won: their sum rises over the place for a moment.</summary>
public sealed class RisingSum : Component
{
    private const float Way = 2,
        RiseSeconds = 0.75f;

    /// <summary>Of its letters, in metres.</summary>
    public float Height = 1.6f;

    private Text3D m_Sum = null!;

    public int Coins
    {
        set => m_Sum.Value = "+" + NumberAbbreviation.SimpleFormat(value);
    }

    protected override void Build(Builder b) =>
        b.Use(out m_Sum, t =>
            {
                t.Style = "income";
                t.Height = Height;
                // Hidden until the clip's first step shows it; the clip hides it again at 0.73 s,
                // just as the shrinking ends.
                t.Active = false;
            })
            .Clip("Rise", RiseSeconds, k =>
                k.Active("Sum", true)
                    .Active("Sum", false, RiseSeconds - 0.02f)
                    .LocalMoveTo("Sum", new Vector3(0, Way, 0), Ease.OutSine, from: Vector3.Zero)
                    .ScaleTo("Sum", 1, Ease.OutBack, from: 0, seconds: 0.25f)
                    .ScaleTo("Sum", 0, Ease.InSine, from: 1, at: RiseSeconds - 0.15f, seconds: 0.13f)
                    .On(Clock.Real)
            );

    public void Rise() => Anim.Play("Rise");
}
