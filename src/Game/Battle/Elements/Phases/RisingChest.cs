namespace Tumbrix.Battle;

/// <summary>A phase that is one chest, which only toys find that are sent there.</summary>
public sealed class RisingChest : PhaseController
{
    private const float RailLength = 3;

    /// <summary>So long toys run to it: who follows its sign at once has them there when it comes.</summary>
    private const float Way = 3.5f;

    public int CoinPerDamageTaken = 20,
        Holds = 1000;

    protected override void Build(Builder b)
    {
        PreActiveTime = Way;
        b.Use(out BonusLevelChest chest, c =>
        {
            (c.CoinPerDamageTaken, c.Holds) = (CoinPerDamageTaken, Holds);
            // Once empty, it never comes back before its phase ends, and gives no sign as if it did.
            (c.RefillTime, c.IsSought) = (PhaseTime + ChunkTimedEvent.Sign, false);
        });
        BuildAround(chest, b, RailLength);
    }
}
