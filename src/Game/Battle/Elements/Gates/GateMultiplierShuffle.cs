using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>Deals out the multipliers of a set of gates in random order. Super gates keep theirs. Where phases tell it when, a sign shows before where the large ones go.</summary>
public sealed class GateMultiplierShuffle : Component
{
    public List<Gate> Gates = [];
    public bool ShuffleOnEnable = true;

    /// <summary>Which gate gets whose number next, once a sign has told it. A power-up may still raise the numbers.</summary>
    private List<(Gate Gate, Gate From)> m_Next = [];

    public void ShuffleMultipliers()
    {
        // One that has become a super gate since then keeps its number, so the others need new ones.
        if (!m_Next.Select(next => next.Gate).SequenceEqual(Dealt()))
            Deal();
        var multipliers = m_Next.ConvertAll(next => next.From.CurrentMultiplier);
        foreach (var ((gate, _), multiplier) in m_Next.Zip(multipliers))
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
        var from = gates.ToList();
        do from.Shuffle();
        while (Numbers(from).SequenceEqual(Numbers(gates)) && Numbers(gates).Distinct().Count() > 1);
        m_Next = [.. gates.Zip(from)];

        static IEnumerable<int> Numbers(List<Gate> gates) => gates.Select(gate => gate.CurrentMultiplier);
    }

    private void Announce(float seconds)
    {
        Deal();
        foreach (var (gate, from) in m_Next)
            if (from.CurrentMultiplier != gate.CurrentMultiplier)
                gate.GiveSign(seconds, from);
    }

    private List<Gate> Dealt() => Gates.FindAll(gate => gate.Kind != GateVisualType.Super);
}
