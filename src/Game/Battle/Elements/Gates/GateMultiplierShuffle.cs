using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>Deals out the multipliers of a set of gates in random order. Special gates keep theirs. Where phases tell it when, the gates give a sign before.</summary>
public sealed class GateMultiplierShuffle : Component
{
    public List<Gate> Gates = [];
    public bool ShuffleOnEnable = true;

    /// <summary>Never as they were: a sign has said that they change.</summary>
    public void ShuffleMultipliers()
    {
        var gates = Dealt();
        var before = gates.ConvertAll(gate => gate.CurrentMultiplier);
        var multipliers = before.ToList();
        do multipliers.Shuffle();
        while (multipliers.SequenceEqual(before) && before.Distinct().Count() > 1);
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
