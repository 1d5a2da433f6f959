namespace Tumbrix.Events;

/// <summary>How a chest's coins grow with the league.</summary>
public sealed class CurrencyByRankConfig : Asset
{
    public float[] CoinsRewardMultiplierByLeagueTier = [1];

    public float GetCoinsMultiplier(int leagueTier) =>
        CoinsRewardMultiplierByLeagueTier[Math.Clamp(leagueTier, 0, CoinsRewardMultiplierByLeagueTier.Length - 1)];
}
