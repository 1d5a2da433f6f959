using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>Deals out the multipliers of a set of gates in random order. Special gates keep theirs.</summary>
public sealed class GateMultiplierShuffle : Component
{
    public List<Gate> Gates = [];
    public bool ShuffleOnEnable = true;

    public void ShuffleMultipliers()
    {
        var gates = Gates.FindAll(gate => !gate.IsSpecialGate);
        var multipliers = gates.ConvertAll(gate => gate.CurrentMultiplier);
        multipliers.Shuffle();
        foreach (var (gate, multiplier) in gates.Zip(multipliers))
            gate.SetMultiplier(multiplier);
    }

    protected override void OnStart()
    {
        if (ShuffleOnEnable)
            ShuffleMultipliers();
    }
}
