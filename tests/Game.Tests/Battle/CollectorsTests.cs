/*
 * Checks how events collect resources through the gates of the treasure chunk, from the first unit
 * that passes to the amount committed at the end of the game. The constructor loads the chunk,
 * wires a dispatcher to the collectors and allows collection; the tests then drive everything by
 * triggering events and reading the counters on screen. Register adds a collector, the start of a
 * chunk ties it to a gate, Pass sends units through that gate, and the end of the game commits.
 * Commits land in one list shared by all collectors of a test.
 */
using Tumbrix.Battle;
using Tumbrix.Simulation;

namespace Tumbrix.Tests;

/// <summary>Events gather from the two gates of one of the game's own chunks.</summary>
public sealed class CollectorsTests : FreshWorld
{
    private readonly Headless m_Run;
    private readonly GameEventsDispatcher m_Events = new();
    private readonly RoundManager m_Rounds = new(null!, null!, null!, null!, null!, null!);
    private readonly ResourcesCollectors m_Collectors;
    private readonly LevelChunk m_Chunk;
    private readonly List<int> m_Committed = [];

    /// <summary>
    /// The two frames come before the chunk's design is handed over, so that the scene has begun by
    /// then. Collection is allowed only after Initialize, so the collectors must read that setting
    /// later than there.
    /// </summary>
    public CollectorsTests()
    {
        m_Run = Headless.Start(seed: 2);
        var scene = m_Run.Create<ChunkShowcase>(
            b => new ChunkShowcase.Services().Install(b),
            s => (s.File, s.PlaysItself) = ("chunks/treasure", false)
        );
        m_Run.Frames(2);
        m_Chunk = new() { LDChunk = scene.Design };
        m_Collectors = new(m_Events, m_Rounds, new());
        m_Collectors.Initialize();
        Allow(true);
    }

    private static List<CollectionGateUI> Counters => Scenes.All(new List<CollectionGateUI>());

    public override void Dispose()
    {
        m_Run.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// A multiplicative collector takes both factors: 3 x 2 x 1 = 6. The second row fits 3 x 1.5 =
    /// 4.5 becoming 4 before it is doubled to 8, as doubling first would give 9. Without it the
    /// dial is ignored: 3 x 2 = 6. Going home commits nothing.
    /// </summary>
    [Theory]
    [InlineData(true, 2, 1, EndGameReason.Success, 6)]
    [InlineData(true, 1.5f, 2, EndGameReason.Fail, 8)]
    [InlineData(false, 3, 2, EndGameReason.Success, 6)]
    [InlineData(true, 2, 1, EndGameReason.GoHome, null)]
    public void A_gate_gives_what_it_holds_and_the_event_gets_it_multiplied(
        bool multiplicative,
        float dial,
        float own,
        EndGameReason end,
        int? committed
    )
    {
        var collector = Register(3);
        collector.UpdateMultiplier(multiplicative, own);
        m_Events.TriggerOnStartChunk(m_Chunk);
        // Five units for three resources: the last two find the gate empty, and its counter is
        // gone.
        Pass(collector, units: 5);
        Assert.Empty(Counters);

        var reward = Assert.Single(m_Collectors.GetCollectedResources());
        reward.MultiplyAmount(dial);
        m_Events.TriggerGameCompleted(new() { EndGameReason = end });
        // The reward's own amount stays 3, since the multipliers count only in what is committed.
        Assert.Equal(3, reward.Amount);
        // Null stands for no commit at all, which differs from a commit of 0.
        Assert.Equal(committed is { } amount ? [amount] : [], m_Committed);
        Assert.Equal(0, collector.CollectedResourcesWithIcon.Amount);
    }

    [Fact]
    public void Each_collector_keeps_one_gate_of_its_own_when_the_chunk_begins_again()
    {
        // A collector with nothing to give gets no counter, so the single one below belongs to the
        // other.
        Register(0);
        var first = Register(10);
        m_Events.TriggerOnStartChunk(m_Chunk);
        Pass(first, units: 2);
        m_Events.TriggerOnStartChunk(m_Chunk);
        // Two of ten were taken, and the new start keeps the remaining 8 instead of filling up
        // again.
        Assert.Equal(8, Assert.Single(Counters).Amount);

        // That of an event which begins now needs no new chunk.
        var second = Register(20);
        Assert.Equal(2, Counters.Count);
        m_Events.TriggerOnStartChunk(m_Chunk);
        Pass(second, units: 1);
        Assert.Equal([8, 19], Counters.Select(counter => counter.Amount));

        // A gate that sinks only hides its counter, while a destroyed gate takes its counter with
        // it. So one is left, and it is invisible.
        GateOf(first).Position -= new Vector3(0, 0.6f, 0);
        GateOf(second).Destroy();
        m_Run.Frames(2);
        Assert.False(Assert.Single(Counters).IsVisible);

        m_Collectors.RemoveResourceCollector(first);
        m_Run.Frames(1);
        Assert.Empty(Counters);
    }

    [Fact]
    public void A_level_that_allows_no_collection_gathers_lists_and_commits_nothing()
    {
        Allow(false);
        Register(3);
        m_Events.TriggerOnStartChunk(m_Chunk);
        m_Events.TriggerGameCompleted(new() { EndGameReason = EndGameReason.Success });
        Assert.Equal((0, 0, 0), (Counters.Count, m_Collectors.GetCollectedResources().Count, m_Committed.Count));
    }

    /// <summary>
    /// Halves go to the even multiple: 13.5 tens become 14, and 14.5 tens become 14 too.
    /// </summary>
    [Theory]
    [InlineData(134, 130)]
    [InlineData(135, 140)]
    [InlineData(145, 140)]
    public void A_level_holds_the_nearest_multiple(float value, int amount) =>
        Assert.Equal(amount, ResourcesGateCollectionSettings.GetResourcesToCollect(value, 10));

    private void Allow(bool collection) =>
        m_Rounds.CheatRound = new()
        {
            LevelConfig = new([], null, null, false, false, false, collection, false, null),
            MobsConfiguration = default!,
            ChampionsConfig = default!,
        };

    private GateResourcesCollector Register(int amount)
    {
        var collector = new GateResourcesCollector(isMultiplicative: true);
        collector.Init(null, null, () => amount, m_Committed.Add);
        m_Collectors.AddResourceCollector(collector);
        return collector;
    }

    /// <summary>
    /// Single throws unless exactly one gate holds the collector, so each call also checks that
    /// pairing.
    /// </summary>
    private Gate GateOf(ResourcesCollector collector) => m_Chunk.LDChunk!.Gates.Single(gate => gate.Collector == collector);

    /// <summary>
    /// Units go one by one, each starting 1.5 before the gate with 45 frames to get through.
    /// </summary>
    private void Pass(ResourcesCollector collector, int units)
    {
        for (int i = 0; i < units; i++)
        {
            GameController.SpawnUnit(UnitType.NORMAL, 0, 0, GateOf(collector).Position - new Vector3(0, 0, 1.5f), Vector3.UnitZ);
            m_Run.Frames(45);
            // Else its copies walk into the next gate, sooner or later.
            GameController.DespawnUnitsInstantly(0);
        }
    }
}
