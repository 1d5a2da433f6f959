namespace Tumbrix.Shop;

/// <summary>Remote record: the coins of a level, before the league's multiplier.</summary>
public sealed class CoinsIncomeConfiguration
{
    public int TowerCoinsRewardByLeagueTier = 200;
    public int EgsCoinRewardByLeagueTier = 300;
    public int EgsFullBarCoinRewardByLeagueTier = 400;
    public float[] LeagueMultiplier = [1.5f, 2.25f, 3, 3.75f, 4.5f, 5.25f, 6, 6.75f, 7.5f, 9];
    public bool UseMobSpecialDamageToStructures;
}
