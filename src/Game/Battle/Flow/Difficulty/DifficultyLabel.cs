namespace Tumbrix.Battle;

/// <summary>What the player is told of the coming level.</summary>
public enum DifficultyLabel
{
    None = -1,
    Normal = 0,
    Hard = 1,
    SuperHard = 2,
}
