namespace Tumbrix.Battle;

/// <summary>The player's ultimate of a round; rivals bring none.</summary>
public sealed record GameplayUltimatesConfiguration(UltimateParameters? AllyUltimateParameters);
