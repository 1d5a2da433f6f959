namespace Tumbrix.Battle;

/// <summary>A phase that is one chest: sparks tell that it will come, and only toys that are sent there find it.</summary>
public sealed class RisingChest : PhaseController
{
    public int CoinPerDamageTaken = 20,
        Holds = 1000;

    protected override void Build(Builder b)
    {
        b.Use(out BonusLevelChest chest, c =>
            {
                (c.CoinPerDamageTaken, c.Holds) = (CoinPerDamageTaken, Holds);
                (c.RefillTime, c.IsSought) = (PhaseTime, false);
            })
            .Model("gate-rail", rail => rail.Scale = new(3, 1, 1.4f))
            .Particles(out var sparks, "fx/rising", effect => effect.LocalPosition = new(0, 0.1f, 0))
            .With(out VisualFeedbackGroup announcement, group => group.VFX = [sparks]);
        Effectors = [chest];
        PreActiveFeedbackGroup = announcement;
    }
}
