namespace Tumbrix.Meta;

/// <summary>The pace at which bricks fly from their counter into a base of either form.</summary>
public sealed class SpendingPace
{
    /// <summary>Time slot of one flying brick, in seconds.</summary>
    public const float SpendingCooldown = 1 / 120f;

    /// <summary>Shortest and longest spending in seconds, and the bricks at which it takes so long.</summary>
    public Vector2 MinMaxSpendingTime = new(1, 2),
        MinMaxSpendingResources = new(100, 1000);
    public Curve SpendingTimeCurve = Curve.EaseInOut;

    /// <summary>Each flying brick stands for so many that the whole spending keeps its time, whatever it costs.</summary>
    public int BricksPerParticle(int bricks)
    {
        float size = Num.Clamp01((bricks - MinMaxSpendingResources.X) / (MinMaxSpendingResources.Y - MinMaxSpendingResources.X));
        float seconds = Num.Lerp(MinMaxSpendingTime.X, MinMaxSpendingTime.Y, Num.Clamp01(SpendingTimeCurve.At(size)));
        return Math.Max(1, (int)MathF.Ceiling(bricks / (seconds / SpendingCooldown)));
    }
}
