using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Armory;

/// <summary>The kinds of pack that a player can get.</summary>
public sealed class BoosterPackConfigsContainer : UniqueConfigsContainer<BoosterPackConfig>
{
    /// <summary>How the shop sells them.</summary>
    public ShopProductModifier ProductModifier = new();

    /// <summary>The best kind that a player with this card tier has reached.</summary>
    public BoosterPackConfig BestAtTier(int cardTier) =>
        Configs.Where(config => config.MinCardTierToDrop <= cardTier).MaxBy(config => config.MinCardTierToDrop) ?? Configs[0];
}

/// <summary>Groups of players can be given other packs: the remote configuration names their container.</summary>
public sealed class BoosterPackConfigsContainerProvider : Asset
{
    public Dictionary<string, BoosterPackConfigsContainer> Containers = [];
    public BoosterPackConfigsContainer DefaultContainer = null!;

    public BoosterPackConfigsContainer GetContainer(string id)
    {
        if (Containers.TryGetValue(id, out var container))
            return container;
        Log.Exception(new ArgumentOutOfRangeException(nameof(id), $"Container with id \"{id}\" not found"));
        return DefaultContainer;
    }
}
