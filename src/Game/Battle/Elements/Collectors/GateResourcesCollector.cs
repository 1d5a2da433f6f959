namespace Tumbrix.Battle;

/// <summary>Rides on one gate of each chunk: each of the player's units that passes it gathers something.</summary>
public sealed class GateResourcesCollector(bool isMultiplicative) : ResourcesCollector(isMultiplicative)
{
    private LevelChunk? m_CurrentChunk;
    private Gate? m_CurrentGate;

    public override void StarChunk(LevelChunk chunk)
    {
        // After a revive, and for an extra round, the chunk keeps its gate and what is left there.
        if (chunk == m_CurrentChunk)
            return;
        m_CurrentChunk = chunk;
        OnCollectionDone();
        var free = chunk.LDChunk?.Gates.Where(gate => gate.Collector is null).ToList() ?? [];
        if (free.Count == 0)
            return;
        var gate = Rng.Pick(free);
        if (!InitUI(gate))
            return;
        m_CurrentGate = gate;
        gate.Collector = this;
        gate.OnTouched += OnUnitPassed;
    }

    public override void Reset()
    {
        base.Reset();
        OnCollectionDone();
        m_CurrentChunk = null;
    }

    protected override void OnCollectionDone()
    {
        m_CurrentGate?.OnTouched -= OnUnitPassed;
        m_CurrentGate = null;
    }

    private void OnUnitPassed() => OnResourceCollected();
}
