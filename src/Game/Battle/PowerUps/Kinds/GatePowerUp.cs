namespace Tumbrix.Battle;

/// <summary>The gates of the whole level multiply more.</summary>
public sealed class GatePowerUp : PowerUp
{
    public GateMultiplierData GateMultiplierData = null!;

    public override EPowerUpType Type => EPowerUpType.Gate;

    public override void Use(Level level)
    {
        var enhancer = new EnhancedMultiplierController(GateMultiplierData);
        foreach (var chunk in level.LevelChunks)
            enhancer.EnhanceChunk(chunk, GateVisualType.PowerUp);
    }

    /// <summary>The gates go with their level.</summary>
    public override void Stop() { }
}
