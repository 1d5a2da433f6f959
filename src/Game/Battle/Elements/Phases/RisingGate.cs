namespace Tumbrix.Battle;

/// <summary>A phase that is one gate, which waits below the road.</summary>
public sealed class RisingGate : PhaseController
{
    /// <summary>Metres that the rail is longer than the gate.</summary>
    private const float RailMargin = 0.5f;

    public int StartMultiplier = 25;
    public float Width = 3;

    protected override void Build(Builder b)
    {
        b.Use(out Gate gate, g => (g.StartMultiplier, g.Width) = (StartMultiplier, Width));
        BuildAround(gate, b, Width + RailMargin);
        Transforms = [gate.Node];
    }
}
