namespace Tumbrix.Battle;

/// <summary>Nobody knows how many come out.</summary>
public sealed class LuckyRandomShooter : Shooter
{
    protected override void UpdateCurrentCharge()
    {
        var config = (LuckyShootConfig)Config;
        CurrentCharge = Rng.Int((int)config.MinMaxUnitSent.X, (int)config.MinMaxUnitSent.Y);
    }
}
