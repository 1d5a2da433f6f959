/*
 * Pools the champions of one linked template: loads it on construction, preloads each entity it
 * initialises and unloads the link on disposal.
 */
namespace Tumbrix.Battle;

public sealed class ChampionPool(Instantiator instantiator, Link<Template<ChampionBridge>> prefabLink)
    : GameControllerPool<ChampionBridge>(instantiator, prefabLink.Load()!)
{
    public Link<Template<ChampionBridge>> PrefabLink { get; } = prefabLink;

    protected override void InitializeEntity(ChampionBridge entity) => entity.Preload();

    protected override void DisposeInternal() => PrefabLink.Unload();
}
