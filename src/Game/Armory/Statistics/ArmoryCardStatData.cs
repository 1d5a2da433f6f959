using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <param name="NextLevelValue">None at the last level.</param>
/// <param name="CanBeUpgraded">The player has the copies for the next level.</param>
public readonly record struct ArmoryCardStatData(CardStatDefinition Definition, float Value, float? NextLevelValue, bool CanBeUpgraded);
