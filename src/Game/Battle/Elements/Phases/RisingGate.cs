namespace Tumbrix.Battle;

/// <summary>A phase that is one gate: it waits below the road, where a rail marks its place, and sparks tell when it will rise.</summary>
public sealed class RisingGate : PhaseController
{
    /// <summary>Metres that the rail is longer than the gate.</summary>
    private const float RailMargin = 0.5f;

    public int StartMultiplier = 25;
    public float Width = 3;

    protected override void Build(Builder b)
    {
        b.Use(out Gate gate, g => (g.StartMultiplier, g.Width) = (StartMultiplier, Width))
            .Model("gate-rail", rail => rail.Scale = new(Width + RailMargin, 1, 1.4f))
            .Particles(out var sparks, "fx/rising", effect => effect.LocalPosition = new(0, 0.1f, 0))
            .With(out VisualFeedbackGroup announcement, group => group.VFX = [sparks]);
        Effectors = [gate];
        Transforms = [gate.Node];
        PreActiveFeedbackGroup = announcement;
    }
}
