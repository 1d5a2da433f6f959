namespace Tumbrix.Armory;

/// <summary>The chance that a kind of pack drops: it grows with each round without one, and changes with the player's best card.</summary>
public sealed class DropChangeSinceLastDropProgression
{
    /// <summary>Between these card levels the chance moves from the one curve to the other.</summary>
    public int MinLevel,
        MaxLevel;
    public DropChangeSinceLastDrop MinDropChance,
        MaxDropChance;

    public float DropChance(int roundsSinceLastDrop, int level)
    {
        float blend =
            MinLevel != MaxLevel ? (level - MinLevel) / (float)(MaxLevel - MinLevel)
            : level < MinLevel ? 0
            : 1;
        return Num.Lerp(MinDropChance.After(roundsSinceLastDrop), MaxDropChance.After(roundsSinceLastDrop), blend);
    }
}

/// <param name="DropRange">The chance in the round after a drop, and the most that it grows to.</param>
public record struct DropChangeSinceLastDrop(Vector2 DropRange, float IncrementPerStep)
{
    public readonly float After(int rounds) => MathF.Min(DropRange.Y, DropRange.X + IncrementPerStep * rounds);
}
