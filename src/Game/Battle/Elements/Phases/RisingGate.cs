namespace Tumbrix.Battle;

/// <summary>A phase that is one gate, which waits below the road.</summary>
public sealed class RisingGate : PhaseController
{
    public int StartMultiplier = 25;
    public float Width = 3;

    protected override void Build(Builder b)
    {
        b.Use(out Gate gate, g => (g.StartMultiplier, g.Width) = (StartMultiplier, Width));
        BuildAround(gate, b, Width + Gate.RailMargin);
        Transforms = [gate.Node];
    }
}
