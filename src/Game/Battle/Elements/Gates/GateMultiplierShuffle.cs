using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>Deals out the multipliers of a set of gates in random order. Special gates keep theirs. Where phases tell it when, the gates give a sign before.</summary>
public sealed class GateMultiplierShuffle : Component
{
    public List<Gate> Gates = [];
    public bool ShuffleOnEnable = true;

    public void ShuffleMultipliers()
    {
        var gates = Dealt();
        var multipliers = gates.ConvertAll(gate => gate.CurrentMultiplier);
        multipliers.Shuffle();
        for (int i = 0; i < gates.Count; i++)
            gates[i].SetMultiplier(multipliers[i]);
    }

    protected override void OnStart()
    {
        if (this.Above<LevelDesignChunk>()?.Below<MultiphaseEffectors>() is { } phases)
            phases.ChangeIsNear += seconds => Dealt().ForEach(gate => gate.GiveSign(seconds));
        if (ShuffleOnEnable)
            ShuffleMultipliers();
    }

    private List<Gate> Dealt() => Gates.FindAll(gate => !gate.IsSpecialGate);
}
