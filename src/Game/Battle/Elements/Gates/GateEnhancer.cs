/*
 * Hands the chunks of each generated level whose config has EnhanceGates set, in list order, to a
 * single controller, so its count of chunks carries over from level to level.
 */
namespace Tumbrix.Battle;

/// <summary>Deals super gates out over a level that allows them.</summary>
public sealed class GateEnhancer(GateMultiplierData data, LevelManager levels, Lifetime lifetime) : IInitialize
{
    private readonly EnhancedMultiplierController m_Controller = new(data);

    void IInitialize.Initialize() => levels.onLevelGenerated.Listen(lifetime, OnLevelGenerated);

    private void OnLevelGenerated(Level level)
    {
        if (level.Config.EnhanceGates)
            level.LevelChunks.ForEach(m_Controller.TryEnhanceChunk);
    }
}
