namespace Tumbrix.Battle;

/// <summary>A phase that is one chest, which waits below the road.</summary>
public sealed class RisingChest : PhaseController
{
    private const float RailLength = 3;

    public int CoinPerDamageTaken = 20;

    protected override void Build(Builder b)
    {
        b.Use(out BonusLevelChest chest, c => (c.CoinPerDamageTaken, c.IsTarget) = (CoinPerDamageTaken, false));
        BuildAround(chest.Obstacle, b, RailLength);
        Transforms = [chest.Node];
    }
}
