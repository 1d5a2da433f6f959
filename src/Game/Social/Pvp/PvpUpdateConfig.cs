namespace Tumbrix.Social;

/// <summary>Remote record of attacks between players, and of the bricks that they fight for.</summary>
public sealed class PvpUpdateConfig
{
    public int MaxAllowedBricksInTheStash = 60000;
    public int MaxAllowedCollectedBricksInGameplay = 20000;
    public float CollectShieldChance = 0.4f;
    public float RivalShieldedChance = 0.5f;
    public float RivalDamagedChance = 0.3f;

    /// <summary>How far from the player's own base a rival's may be.</summary>
    public int RivalDioramaIndexVariation = 5;
}
