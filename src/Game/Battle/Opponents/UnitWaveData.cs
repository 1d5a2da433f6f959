namespace Tumbrix.Battle;

/// <summary>One wave. Pairs are the least and the most of a random number.</summary>
public sealed class UnitWaveData
{
    public Vector2 MinMaxWaveSizeMultiplier = Vector2.One;

    /// <summary>Seconds between two volleys.</summary>
    public float ShotSpeed;

    /// <summary>Seconds after the wave. The longer the pause, the larger the next wave.</summary>
    public Vector2 MinMaxWaitTime;

    /// <summary>Whole numbers; the second never comes.</summary>
    public Vector2 MinMaxGiants;
}
