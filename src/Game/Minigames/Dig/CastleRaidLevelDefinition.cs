namespace Tumbrix.Minigames;

/// <summary>One level of the dig game. Its chunks come with the dig game itself.</summary>
public sealed class CastleRaidLevelDefinition : Asset;
