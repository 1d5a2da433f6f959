/*
 * Gives LuckyRandomShooter the range from which it draws the size of each burst.
 */
namespace Tumbrix.Battle;

/// <summary>Bursts of a random size.</summary>
public sealed class LuckyShootConfig : IncrementalShootConfig
{
    /// <summary>Whole numbers; the second never comes.</summary>
    public Vector2 MinMaxUnitSent = new(1, 2);

    /// <summary>
    /// With (1, 4) bursts have 1, 2 or 3 units: (1 + 4 - 1) / 2 = 2.
    /// </summary>
    public override float AverageMagazineCapacity => (MinMaxUnitSent.X + MinMaxUnitSent.Y - 1) / 2;

    public override IEnumerable<string> Validate()
    {
        foreach (string problem in base.Validate())
            yield return problem;
        if (MinMaxUnitSent.X < 1 || MinMaxUnitSent.Y <= MinMaxUnitSent.X)
            yield return "a burst must have at least one unit";
    }
}
