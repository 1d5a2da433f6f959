using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>The mode of the next level and whom the player meets there; no rivals at all on a bonus level.</summary>
public sealed record Match(GameMode GameMode, StarRankDioramaProgressPlayerProfile[]? Rivals);
