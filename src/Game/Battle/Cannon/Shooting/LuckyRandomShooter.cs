namespace Tumbrix.Battle;

/// <summary>A gun whose bursts are of a random size.</summary>
public sealed class LuckyRandomShooter : Shooter
{
    protected override void UpdateCurrentCharge()
    {
        var config = (LuckyShootConfig)Config;
        CurrentCharge = Rng.Int((int)config.MinMaxUnitSent.X, (int)config.MinMaxUnitSent.Y);
    }
}
