namespace Tumbrix.Battle;

/// <summary>A place in a chunk where something may appear when the chunk is built.</summary>
public sealed class SpawnPoint : Component;
