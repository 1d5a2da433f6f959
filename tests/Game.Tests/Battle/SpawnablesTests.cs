/*
 * Checks the things that can turn up in a chunk: chests, gun towers and raised gates, together
 * with the odds and pauses that decide when they come. The tests on chest and tower play a real
 * level: Begin starts a chunk and finds the thing in it, Send feeds units into it one by one, and
 * StartChunkAgain repeats the start event to show what survives it. The others call the stock,
 * spawner or controller directly.
 */
using Tumbrix.Battle;
using Tumbrix.Simulation;

namespace Tumbrix.Tests;

public sealed class SpawnablesTests : IDisposable
{
    private readonly RealLevel m_Game = new();

    public void Dispose() => m_Game.Dispose();

    private T Begin<T>(string chunk)
        where T : SpawnableBase
    {
        // The level has to be started before CurrentChunk can be read. The lookup gives null if
        // the chunk holds no T, and the test then fails at its first use.
        m_Game.Start(chunk);
        m_Game.BeginQuietly();
        return m_Game.Level.CurrentChunk!.LDChunk!.Below<T>()!;
    }

    /// <summary>One after the other, so that nobody is pushed out.</summary>
    private void Send(int team, Thing into, int count, UnitType type = UnitType.NORMAL)
    {
        for (int i = 0; i < count; i++)
        {
            m_Game.Put(team, into.LocalPosition.X + 0.9f, into.LocalPosition.Z + 1, type);
            m_Game.Wait(0.07f);
        }
    }

    private void StartChunkAgain()
    {
        // The field is cleared first, so units left from before cannot walk into the thing after
        // the restart. The event carries the same chunk, so the thing keeps its state unless it
        // resets itself.
        GameController.DespawnAllUnitsInstantly();
        m_Game.Wait(0.1f);
        m_Game.Get<GameEventsDispatcher>().TriggerOnStartChunk(m_Game.Level.CurrentChunk!);
    }

    /// <summary>
    /// With a reference of 100, a damage of 350 holds three whole references and pays 6, three
    /// times the 2 for one. 9000 would pay far more but stops at 25% of 225, which is 56.
    /// References of 0 and -5 give the same results as 100.
    /// </summary>
    [Theory]
    [InlineData(100, 99, null)]
    [InlineData(100, 100, 2)]
    [InlineData(100, 350, 6)]
    [InlineData(100, 9000, 56)]
    [InlineData(0, 99, null)]
    [InlineData(-5, 100, 2)]
    public void A_blow_pays_for_whole_references_up_to_the_cap(int reference, int damage, int? coins) =>
        Assert.Equal(coins, new CoinsStock(225, reference, new(1, 1), maxPercentage: 25).TakeDamage(damage));

    [Fact]
    public void A_spawner_can_be_held_to_its_gun_tower()
    {
        var spawner = new Spawner { SpawnablesList = Content.Get<Spawner>("elements/surprises")!.SpawnablesList, SpawnRangedOnly = true };
        Assert.All(Enumerable.Range(0, 20), _ => Assert.IsType<RangedTowerConquerable>(spawner.GetRandomElement()!.Prefab.Sample));
    }

    [Fact]
    public void A_chest_pays_its_content_once_though_its_chunk_begins_again()
    {
        var chest = Begin<CoinsChest>("treasure");
        int content = chest.CoinsLeft;
        Send(0, chest, 5);
        Assert.Equal(0, GameController.GetUnitCount(0));
        StartChunkAgain();
        // The limit of 500 turns a chest that never empties into a failed assertion instead of an
        // endless loop.
        for (int i = 0; i < 500 && chest.CoinsLeft > 0; i++)
            Send(0, chest, 1);
        StartChunkAgain();
        Send(0, chest, 3);
        // An empty chest takes nobody in, so the last three units are still alive, and the coins
        // earned equal the content read at the start.
        Assert.Equal((content, 3), (m_Game.Get<GameplayRewardsManager>().EarnedCoins, GameController.GetUnitCount(0)));
    }

    [Theory, InlineData(0), InlineData(1)]
    public void A_tower_fires_for_who_filled_it_until_the_other_side_has_worn_it_down(int team)
    {
        var tower = Begin<RangedTowerConquerable>("gun-tower");
        // The first unit counts for 10, so with the next RequiredUnits - 11 the tower is one short
        // and has no owner yet. The single unit after that fills it.
        Send(team, tower, 1, team == 0 ? UnitType.STRONGER : UnitType.GIANT);
        Send(team, tower, tower.RequiredUnits - 11);
        Assert.Null(tower.ConquerorTeamId);
        Send(team, tower, 1);
        StartChunkAgain();
        Assert.Equal(team, tower.ConquerorTeamId);

        // The foe is put within the tower's reach and the friend elsewhere; the foe must fall
        // while the friend is spared.
        var (friend, foe) = (m_Game.Put(team, 4, 5), m_Game.Put(1 - team, 0, 18));
        m_Game.Until(() => !RealLevel.Lives(foe));
        Assert.True(RealLevel.Lives(friend));

        for (int i = 0; i < 500 && tower.CurrentHealth > 0; i++)
            Send(1 - team, tower, 1);
        m_Game.Wait(1.5f);
        // A fresh foe on the same spot must now outlive six seconds, which shows that the
        // worn-down tower has stopped firing.
        foe = m_Game.Put(1 - team, 0, 18);
        m_Game.Wait(6);
        Assert.True(RealLevel.Lives(foe));
    }

    [Fact]
    public void Each_empty_chunk_makes_the_next_surprise_likelier()
    {
        var controller = new SpawnablesController
        {
            MinimumProgressionIndex = 3,
            ChunkProbability = 1e-9f,
            IncreaseProbabilityPerEmptyChunk = 1,
        };
        // At index 2 CanSpawn is false, so && skips Draw and the odds do not grow. The first draw
        // at 3 misses at 1e-9, the miss adds 1 and the next draw is sure to hit. A hit sets the
        // odds back, hence the alternation.
        Assert.Equal(
            [false, false, false, true, false, true],
            new[] { 2, 2, 3, 3, 3, 3 }.Select(index => controller.CanSpawn(index) && controller.Draw())
        );
    }

    [Fact]
    public void Super_gates_keep_their_distance_and_no_gate_is_raised_twice()
    {
        m_Game.Start("fort");
        var data = new GateMultiplierData
        {
            SpawnChance = 1,
            StartChunksCooldown = 2,
            ChunksCooldown = 3,
            AffectedGates = 1,
            MinMaxMultiplier = new(2, 2),
            MinMaxFinalMultiplier = new(2, 99),
        };
        var (controller, chunk) = (new EnhancedMultiplierController(data), m_Game.Level.CurrentChunk!);
        var raised = new List<int>();
        for (int i = 0; i < 11; i++)
        {
            controller.TryEnhanceChunk(chunk);
            raised.Add(chunk.LDChunk!.Gates.Count(gate => gate.IsSpecialGate));
        }
        // The start pause of 2 leaves the first two calls without effect, the third raises a gate,
        // and the pause of 3 holds until the seventh raises another.
        Assert.Equal([0, 0, 1, 1, 1, 1, 2], raised[..7]);
        // The multiplier is fixed at 2, so a gate raised twice would stand at four times its start
        // value and fall out of the range.
        Assert.All(chunk.LDChunk!.Gates, gate => Assert.InRange(gate.CurrentMultiplier, gate.StartMultiplier, 2 * gate.StartMultiplier));
    }
}
