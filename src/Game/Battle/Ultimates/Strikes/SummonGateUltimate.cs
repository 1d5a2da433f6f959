/*
 * Drops a multiplying gate at the marker, keeps it open for a time and shrinks it away. The gate
 * is switched on only between the end of the fall and the start of Leave, so it does not work
 * while it is moving in or out. "Drop" carries both gate and arch, and the timelines address them
 * by these names.
 */
namespace Tumbrix.Battle;

/// <summary>A gate under a rainbow, where the player wants one. Like any gate it copies the enemy too. The card's number is its seconds.</summary>
public sealed class SummonGateUltimate : ChampionUltimate
{
    public int MultiplierValue = 3;

    /// <summary>Metres between the posts.</summary>
    public float Width = 5;
    public string Effect = "";

    [Inject]
    private EffectPools m_Effects = null!;

    private Gate m_MultiplierGate = null!;
    private Timeline m_TimelineIn = null!,
        m_TimelineIdle = null!,
        m_TimelineOut = null!;

    protected override void Build(Builder b) =>
        b.Child("Drop", c => c.Use(
                        out m_MultiplierGate,
                        new Template<Gate>(gate =>
                        {
                            gate.StartMultiplier = MultiplierValue;
                            gate.Width = Width;
                            // It is mostly put up just before another gate, whose number it must not cover.
                            gate.LabelHeight = 0.5f;
                            gate.DefaultGateType = GateVisualType.PowerUp;
                        })
                    )
                    .Child("Arch", arch => arch.Model("gate-arch", rainbow => rainbow.Scale = new(Width * 1.1f))))
            .Timeline(out m_TimelineIn, 0.5f, k =>
                k.LocalMoveTo("Drop", 0, Axis.Y, Ease.InCubic, from: 14, seconds: 0.3f).At(0.3f, Land).ScaleTo("Drop/Arch", 1, Ease.OutBack, from: 0)
            )
            .Timeline(out m_TimelineIdle, 1, k => k.PunchScale("Drop/Arch", new(0, 0.06f, 0), 1).Loop())
            .Timeline(out m_TimelineOut, 0.4f, k => k.At(0, () => m_Effects.Play(Effect, Position)).ScaleTo("Drop", 0, Ease.InBack));

    protected override IEnumerable<Wait> AnimateUltimate()
    {
        m_MultiplierGate.ActivateInChunk(false);
        // The last strike's exit shrank "Drop" to 0, and the entry timeline scales only the arch,
        // so without this the gate would stay unseen from the second strike on.
        m_MultiplierGate.Parent!.Scale = Vector3.One;
        for (m_TimelineIn.Begin(); m_TimelineIn.IsPlaying; )
            yield return Wait.Frame;
        m_TimelineIdle.Begin();
        m_MultiplierGate.ActivateInChunk(true);
        // The seconds count from here, after the 0.5 s entry. Losing the ground ends the wait
        // early.
        for (float elapsed = 0; elapsed < Parameters.Stat && HasGround; elapsed += Time.Delta)
            yield return Wait.Frame;
    }

    protected override IEnumerable<Wait> Leave()
    {
        // Switched off before it shrinks, so that nothing is multiplied by a gate that is
        // vanishing.
        m_MultiplierGate.ActivateInChunk(false);
        m_TimelineIdle.Stop();
        for (m_TimelineOut.Begin(); m_TimelineOut.IsPlaying; )
            yield return Wait.Frame;
    }

    private void Land()
    {
        m_Effects.Play(Effect, Position);
        Shake(Position);
    }
}
