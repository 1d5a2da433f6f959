/*
 * Draws one multiplier from a list, each with a chance of its weight divided by the sum of all
 * weights.
 */
namespace Tumbrix.Battle;

/// <summary>Whole multipliers with their chances.</summary>
public sealed class RandomMultiplier : Asset
{
    public List<Multiplier> Multipliers = [];

    /// <summary>Nothing at all when no weight is above 0.</summary>
    public Multiplier SelectRandomMultiplier()
    {
        // The loop takes weights off the drawn number until it fits. With weights 5, 3 and 2, a
        // drawn 6 isn't below 5, becomes 1 and picks the second.
        int drawn = Rng.Int(0, Multipliers.Sum(multiplier => multiplier.Weight));
        foreach (var multiplier in Multipliers)
        {
            if (drawn < multiplier.Weight)
                return multiplier;
            drawn -= multiplier.Weight;
        }
        return default;
    }

    public override IEnumerable<string> Validate()
    {
        if (Multipliers.Exists(multiplier => multiplier.Weight < 1))
            yield return "a multiplier needs a weight of 1 at least";
    }
}

public record struct Multiplier(int MultiplierAmount, int Weight);
