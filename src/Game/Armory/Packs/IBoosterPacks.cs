namespace Tumbrix.Armory;

/// <summary>The booster packs that wait to be opened.</summary>
public interface IBoosterPacks
{
    /// <summary>Oldest first.</summary>
    IReadOnlyList<CollectedBoosterPack> CollectedBoosterPacks { get; }
}

public sealed record CollectedBoosterPack(BoosterPackConfig BoosterPackConfig);

/// <summary>There are no packs yet.</summary>
public sealed class NullBoosterPacks : IBoosterPacks
{
    public IReadOnlyList<CollectedBoosterPack> CollectedBoosterPacks => [];
}
