/*
 * Decides chunk by chunk whether gates are raised, and raises them. TryEnhanceChunk counts the
 * chunk, asks CheckIfEnhanceable and starts the count anew on success. EnhanceChunk only does the
 * raising: called directly, it skips the check and leaves the count as it was.
 */
namespace Tumbrix.Battle;

/// <summary>Raises the numbers of gates, each once at most. The longer no chunk was chosen, the likelier the next one is.</summary>
public sealed class EnhancedMultiplierController(GateMultiplierData data)
{
    /// <summary>
    /// With a ChunksCooldown of 5 and a StartChunksCooldown of 2 it begins at 3: two chunks bring
    /// it to 5 and are refused, the third brings it to 6 and may be chosen.
    /// </summary>
    private int m_ChunkCountSinceEnhancement = data.ChunksCooldown - data.StartChunksCooldown;

    public void TryEnhanceChunk(LevelChunk chunk)
    {
        m_ChunkCountSinceEnhancement++;
        if (!CheckIfEnhanceable(chunk))
            return;
        EnhanceChunk(chunk, GateVisualType.Super);
        m_ChunkCountSinceEnhancement = 0;
    }

    public void EnhanceChunk(LevelChunk chunk, GateVisualType type)
    {
        var gates = chunk.LDChunk?.EnhanceableGates.ToList() ?? [];
        if (data.AffectedGates >= 0)
            Rng.Shuffle(gates);
        foreach (var gate in gates.Take(data.AffectedGates < 0 ? gates.Count : data.AffectedGates))
        {
            float raised = gate.CurrentMultiplier * Rng.Float(data.MinMaxMultiplier.X, data.MinMaxMultiplier.Y);
            // The cast drops the fraction: 5 times 1.5 is 7.5 and gives 7, if the limits allow it.
            gate.SetMultiplier((int)Math.Clamp(raised, data.MinMaxFinalMultiplier.X, data.MinMaxFinalMultiplier.Y));
            gate.IsAvailableForEnhancement = false;
            if (type == GateVisualType.PowerUp)
                gate.SetPowerUpGate(true);
            else if (type == GateVisualType.Super)
                gate.SetSuperGate(true);
        }
    }

    private bool CheckIfEnhanceable(LevelChunk chunk)
    {
        // 0 for the first chunk after the cooldown, which has the bare SpawnChance. With a chance
        // of 0.2 and an addition of 0.1, the third has 0.4. Chunks without a suitable gate count
        // as well.
        int waited = m_ChunkCountSinceEnhancement - data.ChunksCooldown - 1;
        return waited >= 0
            && chunk.LDChunk is { } design
            && !design.ContainsTag(ELDChunkTags.NO_SUPERGATE_CHUNK)
            && design.EnhanceableGates.Any()
            && Rng.Float() <= data.SpawnChance + data.AntiBadLuckChanceAddition * waited;
    }
}
