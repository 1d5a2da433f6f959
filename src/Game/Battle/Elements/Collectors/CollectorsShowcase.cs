/*
 * Hooks two GateResourcesCollectors straight to the start of each chunk, where each picks among
 * the gates that no collector holds yet.
 */
namespace Tumbrix.Battle;

/// <summary>Two events gather from the gates of one chunk. Space begins it again.</summary>
[Showcase("collectors", Services = typeof(ChunkShowcase.Services))]
internal sealed class CollectorsShowcase : Component
{
    [Inject]
    private GameEventsDispatcher m_Dispatcher = null!;

    protected override void Build(Builder b) => b.Use<ChunkShowcase>(x => x.File = "chunks/treasure");

    protected override void OnCreate()
    {
        Gather("icons/gift", 12);
        Gather("icons/rocket", 240);
    }

    private void Gather(string icon, int amount)
    {
        var collector = new GateResourcesCollector(isMultiplicative: true);
        // The amount is the same at each start, and the empty commit means that nothing is paid
        // out.
        collector.Init(Content.Sprite(icon), null, () => amount, _ => { });
        m_Dispatcher.onStartChunk.Listen(this, collector.StarChunk);
    }
}
