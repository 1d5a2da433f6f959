namespace Tumbrix.Simulation;

/// <summary>
/// Names an entity of the battle: the index of its records, and how often that index was handed out before.
/// An old id of a reused index therefore differs from the new one.
/// </summary>
public record struct GenerationalId(int EntityId, int Generation)
{
    public const int InvalidId = -1;
    public const int InitialGeneration = 0;

    public static readonly GenerationalId Invalid = new(InvalidId, InitialGeneration);

    public readonly bool IsValid() => EntityId != InvalidId;

    public void Invalidate() => EntityId = InvalidId;
}
