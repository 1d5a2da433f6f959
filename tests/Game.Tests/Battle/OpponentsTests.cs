/*
 * Runs the chunk showcase without a window and checks how its three towers send waves, fall and
 * win the chunk. Each test starts a Headless with seed 4, so the random choices repeat, then
 * creates the showcase and moves time on by counted frames. Waves and Give replace the chunk's own
 * wave data where a test needs exact numbers. Such data has to be in place before the opponents
 * plan their first wave.
 */
using Tumbrix.Battle;
using Tumbrix.Simulation;

namespace Tumbrix.Tests;

public sealed class OpponentsTests : FreshWorld
{
    /// <summary>
    /// Turns off the showcase's own play, so only the test deals damage, and runs two frames so
    /// that the towers are there when it returns.
    /// </summary>
    private static ChunkShowcase Start(Headless run)
    {
        var siege = run.Create<ChunkShowcase>(b => new ChunkShowcase.Services().Install(b), s => s.PlaysItself = false);
        run.Frames(2);
        return siege;
    }

    [Fact]
    public void A_chunk_is_won_once_when_its_last_tower_falls_and_nothing_fires_after_that()
    {
        using var run = Headless.Start(seed: 4);
        var siege = Start(run);
        var towers = siege.Design.AllBelow(new List<Opponent>());
        run.Frames(400);
        Assert.True(siege.Opponents.CrowdController.CurrentUnitCount > 0, "no wave came");
        Assert.Equal(3, siege.Opponents.GetActiveOpponents());

        // The first blow of 2,000 must leave the tower standing, which shows that damage alone
        // does not lower the count of active opponents.
        towers[0].TakeDamageFromGameController(0, 20 * 100, DamageSource.Mob);
        run.Frames(2);
        Assert.Equal(3, siege.Opponents.GetActiveOpponents());
        foreach (var tower in towers)
            tower.TakeDamageFromGameController(0, 1_000_000, DamageSource.Mob);
        run.Frames(2);
        Assert.Equal(1, siege.TimesWon);
        // The long run afterwards would reveal a second win or a late wave, and the units already
        // out must be gone too.
        run.Frames(600);
        Assert.Equal(1, siege.TimesWon);
        Assert.Equal(0, siege.Opponents.CrowdController.CurrentUnitCount);
    }

    [Fact]
    public void What_was_planned_never_fires_into_the_next_fight()
    {
        using var run = Headless.Start(seed: 4);
        var siege = Start(run);
        // Waits for the second unit, so the old fight is broken off after its wave has begun to
        // come out.
        while (siege.Opponents.CrowdController.CurrentUnitCount < 2)
            run.Frames();
        siege.Opponents.DisableOpponents();
        siege.Opponents.CrowdController.ClearUnitsInstantly();
        siege.Opponents.ActivateOpponents(new(1, 1), default, initialWaitingTime: 4, () => { }, () => { });
        // At 190 frames the new waiting time of 4 is not over, so any unit seen here would come
        // from the old plan. The next 60 frames go past it.
        run.Frames(190);
        Assert.Equal(0, siege.Opponents.CrowdController.CurrentUnitCount);
        run.Frames(60);
        Assert.True(siege.Opponents.CrowdController.CurrentUnitCount > 0, "the next fight has no wave of its own");
    }

    [Fact]
    public void A_chunk_can_begin_again_in_the_middle_of_a_fight()
    {
        // Collects the text of what is logged once the handler is set, and a single line is enough
        // to fail the test at the end.
        List<string> errors = [];
        using var run = Headless.Start(seed: 4);
        Log.Handler = line => errors.Add(line.Text);
        var siege = run.Create<ChunkShowcase>(b => new ChunkShowcase.Services().Install(b), s => s.Difficulty = 4);
        // The second round starts from a chunk that was itself begun again, so leftovers of the
        // first restart would show.
        for (int i = 0; i < 2; i++)
        {
            run.Frames(250);
            Assert.True(GameController.GetUnitCount(0) > 0 && GameController.GetUnitCount(1) > 0, "nobody fights");
            run.Type(Key.Space);
            run.Frames();
            // One frame after Space the field is back at its beginning: one unit of team 0 and
            // none of team 1.
            Assert.Equal((1, 0), (GameController.GetUnitCount(0), GameController.GetUnitCount(1)));
        }
        Assert.Empty(errors);
    }

    /// <summary>
    /// Builds data with a single possible wave, so the weights have no influence on which one is
    /// drawn.
    /// </summary>
    private static OpponentData Waves(int giants) =>
        new()
        {
            AverageMultiplier = 1,
            SpawnsWeights = new()
            {
                LowSpawnWeight = 1,
                MediumSpawnWeight = 1,
                HighSpawnWeight = 1,
            },
            WavesCollection =
            [
                new()
                {
                    Waves =
                    [
                        new()
                        {
                            // The wait is 6 at both ends, which makes the first half pause 3
                            // seconds. The upper bound for giants is exclusive: (3, 4) gives
                            // exactly 3.
                            ShotSpeed = 0.02f,
                            MinMaxWaitTime = new(6),
                            MinMaxGiants = new(giants, giants + 1),
                        },
                    ],
                },
            ],
        };

    /// <summary>
    /// Must run before the wave is planned: straight after Create, or between DisableOpponents and
    /// ActivateOpponents.
    /// </summary>
    private static void Give(OpponentController opponents, OpponentData data)
    {
        // The size of the waves is the data's here, not the chunk's.
        opponents
            .Scene!.Instantiator.Resolve<GameEventsDispatcher>()
            .onStartChunk.Listen(opponents, chunk => chunk.LDChunk!.OverrideDefaultAverageMultiplier = false);
        // The listener above reaches only chunks that start later, so those already in the scene
        // are changed here.
        Scenes.All(new List<LevelDesignChunk>()).ForEach(chunk => chunk.OverrideDefaultAverageMultiplier = false);
        opponents.ChargeSpeedIncrementalData = new() { Key = "Test", BaseValue = 10 };
        opponents.DataCollection = new() { Entries = [new() { Type = OpponentData.EOpponentDataType.EASY, Data = data }] };
    }

    /// <summary>A charge speed of 10 makes 10 / 1.1 × 3 units in a pause of 3 seconds. The first wave counts half a pause.</summary>
    [Theory]
    [InlineData(1, 0, 27)]
    [InlineData(2, 0, 54)]
    [InlineData(1, 3, 27)]
    public void The_first_wave_has_as_many_units_as_the_player_would_fire_meanwhile(float difficulty, int giants, int units)
    {
        // 10 / 1.1 × 3 is 27.27, cut to 27, and difficulty 2 doubles it to 54.5, cut to 54. Giants
        // count towards the total, so three of them still leave it at 27.
        using var run = Headless.Start(seed: 4);
        // Start is not used here because it would run two frames before Give could swap the data.
        var siege = run.Create<ChunkShowcase>(b => new ChunkShowcase.Services().Install(b), s => (s.PlaysItself, s.Difficulty) = (false, difficulty));
        Give(siege.Opponents, Waves(giants));
        run.Frames(160);
        Assert.Equal(units, siege.Opponents.CrowdController.CurrentUnitCount);
        Assert.Equal(giants, Scenes.All(new List<MobBridge>()).Count(mob => mob.Data.Type == UnitType.GIANT));
    }

    [Fact]
    public void The_first_giant_of_every_battle_carries_the_flag()
    {
        // The second battle shows that the flag is handed out afresh and not just once per
        // process.
        for (int battle = 0; battle < 2; battle++)
        {
            using var run = Headless.Start(seed: 4);
            var siege = run.Create<ChunkShowcase>(b => new ChunkShowcase.Services().Install(b), s => s.PlaysItself = false);
            Give(siege.Opponents, Waves(giants: 2));
            run.Frames(160);
            // Flags that hang on no mob are found as well, because inactive ones are included, so
            // only those below a MobBridge count. Two giants must yield one.
            Assert.Single(Scenes.All(new List<GiantFlagController>(), inactive: true), flag => flag.Above<MobBridge>() is not null);
        }
    }

    /// <summary>One champion at most leads the giants of a wave. After each wave without him he becomes likelier.</summary>
    [Theory]
    [InlineData(0, 1f, 0f, new[] { 1, 1, 1 })]
    [InlineData(2, 1f, 0f, new[] { 0, 0, 1 })]
    [InlineData(1, 0f, 1f, new[] { 0, 0, 1 })]
    public void A_rivals_champion_comes_with_the_giants(int firstWaves, float probability, float increase, int[] champions)
    {
        // In the last row the first wave is barred, the second has probability 0, and the increase
        // of 1 then makes the third certain.
        using var run = Headless.Start(seed: 4);
        var siege = Start(run);
        // The fight that Start began has to stop first, since the champion's settings are passed
        // only on activation.
        siege.Opponents.DisableOpponents();
        Give(siege.Opponents, Waves(giants: 3));
        siege.Opponents.ActivateOpponents(new(1, 1), new(true, firstWaves, probability, increase), initialWaitingTime: 0, () => { }, () => { });
        List<int> seen = [];
        foreach (int _ in champions)
        {
            while (siege.Opponents.CrowdController.CurrentUnitCount == 0)
                run.Frames();
            // The count turns positive with the first unit, and these frames let the rest of the
            // wave come out before it is counted.
            run.Frames(50);
            seen.Add(Scenes.All(new List<ChampionBridge>()).Count);
            // The champion takes the place of one giant: with him there are 2, without him 3.
            Assert.Equal(3 - seen[^1], Scenes.All(new List<MobBridge>()).Count(mob => mob.Data.Type == UnitType.GIANT));
            // Empties the field so that the loop above waits for the next wave and does not count
            // this one again.
            siege.Opponents.CrowdController.ClearUnitsInstantly();
            run.Frames(5);
        }
        Assert.Equal(champions, seen);
    }

    /// <summary>Where no rival's base stands at the end, the last tower is stormed in its place.</summary>
    [Fact]
    public void A_protected_tower_is_beaten_and_stands()
    {
        using var run = Headless.Start(seed: 4);
        var siege = Start(run);
        var towers = siege.Design.AllBelow(new List<Opponent>());
        towers[0].TakeDamageFromGameController(0, 1_000_000, DamageSource.Mob);
        towers[1].TakeDamageFromGameController(0, 1_000_000, DamageSource.Mob);
        // Called when two of the three towers have been beaten, so the last opponent is towers[2].
        siege.Opponents.ProtectLastOpponent();
        // The blow returns false and the tower stays alive, yet the chunk counts as won two frames
        // later.
        Assert.False(towers[2].TakeDamageFromGameController(0, 1_000_000, DamageSource.Mob));
        run.Frames(2);
        Assert.Equal(1, siege.TimesWon);
        Assert.True(towers[2].AttackableComponent.IsAlive);
    }

    /// <summary>The last two fall in one tick: the one that is protected then can still be stormed.</summary>
    [Fact]
    public void Of_two_that_fall_together_one_is_left_to_storm()
    {
        using var run = Headless.Start(seed: 4);
        var siege = Start(run);
        var towers = siege.Design.AllBelow(new List<Opponent>());
        siege.Opponents.DisableOpponents();
        // Activating again is how the test gets its own callback in, and it relies on being called
        // while towers are falling.
        siege.Opponents.ActivateOpponents(new(1, 1), default, 4, () => { }, ProtectLast);
        GameController.DEBUG_KILL_ALL_OPPONENTS();
        run.Frames(3);
        Assert.Single(towers, tower => tower.EntityId.IsValid());

        void ProtectLast()
        {
            // Protects only when exactly one is left, so the earlier falls pass without effect.
            if (siege.Opponents.GetActiveOpponents() == 1)
                siege.Opponents.ProtectLastOpponent();
        }
    }

    [Fact]
    public void Only_champions_fill_the_ultimate()
    {
        using var run = Headless.Start(seed: 4);
        var tower = Start(run).Design.Below<Opponent>()!;
        List<ChampionUltimateFillsEvent> heard = [];
        // The event is static and would outlive this test, so the listener is tied to a lifetime
        // that ends with it.
        using var life = new Lifetime();
        Opponent.OnDamagedByChampion.Listen(life, heard.Add);
        tower.TakeDamageFromGameController(0, 250, DamageSource.Mob);
        tower.TakeDamageFromGameController(0, 250, DamageSource.Champion);
        // Only the champion's 250 is heard, and it counts as one increment per 100 damage: 2.5.
        Assert.Equal(2.5f, Assert.Single(heard).Increments);
    }
}
