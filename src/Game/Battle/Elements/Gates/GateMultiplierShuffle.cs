using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>Deals out the multipliers of a set of gates in random order. Super gates keep theirs. Where phases tell it when, a sign shows before where the large ones go.</summary>
public sealed class GateMultiplierShuffle : Component
{
    public List<Gate> Gates = [];
    public bool ShuffleOnEnable = true;

    /// <summary>What comes next, once a sign has told it.</summary>
    private List<(Gate Gate, int Multiplier)> m_Next = [];

    public void ShuffleMultipliers()
    {
        // One that has become a super gate since then keeps its number, so the others need new ones.
        if (!m_Next.Select(next => next.Gate).SequenceEqual(Dealt()))
            Deal();
        foreach (var (gate, multiplier) in m_Next)
            gate.SetMultiplier(multiplier);
        m_Next = [];
    }

    protected override void OnStart()
    {
        if (this.Above<LevelDesignChunk>()?.Below<MultiphaseEffectors>() is { } phases)
            phases.ChangeIsNear += Announce;
        if (ShuffleOnEnable)
            ShuffleMultipliers();
    }

    /// <summary>Never as they were: a sign says that they change.</summary>
    private void Deal()
    {
        var gates = Dealt();
        var before = gates.ConvertAll(gate => gate.CurrentMultiplier);
        var multipliers = before.ToList();
        do multipliers.Shuffle();
        while (multipliers.SequenceEqual(before) && before.Distinct().Count() > 1);
        m_Next = [.. gates.Zip(multipliers)];
    }

    private void Announce(float seconds)
    {
        Deal();
        foreach (var (gate, multiplier) in m_Next)
            if (multiplier != gate.CurrentMultiplier)
                gate.GiveSign(seconds, multiplier);
    }

    private List<Gate> Dealt() => Gates.FindAll(gate => gate.Kind != GateVisualType.Super);
}
