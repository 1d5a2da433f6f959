namespace Tumbrix.Battle;

/// <summary>A phase that is one chest, which only toys find that are sent there.</summary>
public sealed class RisingChest : PhaseController
{
    private const float RailLength = 3;

    public int CoinPerDamageTaken = 20,
        Holds = 1000;

    protected override void Build(Builder b)
    {
        b.Use(out BonusLevelChest chest, c =>
        {
            (c.CoinPerDamageTaken, c.Holds) = (CoinPerDamageTaken, Holds);
            (c.RefillTime, c.IsSought) = (PhaseTime, false);
        });
        BuildAround(chest, b, RailLength);
    }
}
