namespace Tumbrix.Battle;

/// <summary>The gun of a cannon card: faster with each level, and with the armory's upgrade.</summary>
public class IncrementalShootConfig : ShootConfig
{
    /// <summary>A fraction of the fire rate at level 1.</summary>
    public IncrementalData? FireRatePercentageIncrementalData;

    /// <summary>Charges a second by cannon level.</summary>
    public NumberProgression FireRate;

    public float ChargeSpeed(int level) =>
        FireRate.GetValueAtLevel(level) + (FireRatePercentageIncrementalData?.GetCurrentValue() ?? 0) * FireRate.GetValueAtLevel(1);

    public override IEnumerable<string> Validate()
    {
        foreach (string problem in base.Validate())
            yield return problem;
        if (FireRate.GetValueAtLevel(1) <= 0)
            yield return "the FireRate must be above 0";
        if (FireRatePercentageIncrementalData is null)
            yield return "names no FireRatePercentageIncrementalData";
    }
}
