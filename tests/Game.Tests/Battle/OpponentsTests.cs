using Tumbrix.Battle;
using Tumbrix.Simulation;

namespace Tumbrix.Tests;

public sealed class OpponentsTests : IDisposable
{
    public OpponentsTests() => GameController.StartOver();

    public void Dispose() => GameController.StartOver();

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

        towers[0].TakeDamageFromGameController(0, 39 * 100, DamageSource.Mob);
        run.Frames(2);
        Assert.Equal(3, siege.Opponents.GetActiveOpponents());
        foreach (var tower in towers) tower.TakeDamageFromGameController(0, 1_000_000, DamageSource.Mob);
        run.Frames(2);
        Assert.Equal(1, siege.TimesWon);
        run.Frames(600);
        Assert.Equal(1, siege.TimesWon);
        Assert.Equal(0, siege.Opponents.CrowdController.CurrentUnitCount);
    }

    [Fact]
    public void What_was_planned_never_fires_into_the_next_fight()
    {
        using var run = Headless.Start(seed: 4);
        var siege = Start(run);
        while (siege.Opponents.CrowdController.CurrentUnitCount < 2) run.Frames();
        siege.Opponents.DisableOpponents();
        siege.Opponents.CrowdController.ClearUnitsInstantly();
        siege.Opponents.ActivateOpponents(new(1, 1), default, initialWaitingTime: 4, () => { }, () => { });
        run.Frames(190);
        Assert.Equal(0, siege.Opponents.CrowdController.CurrentUnitCount);
        run.Frames(60);
        Assert.True(siege.Opponents.CrowdController.CurrentUnitCount > 0, "the next fight has no wave of its own");
    }

    [Fact]
    public void A_chunk_can_begin_again_in_the_middle_of_a_fight()
    {
        List<string> errors = [];
        using var run = Headless.Start(seed: 4);
        Log.Handler = line => errors.Add(line.Text);
        var siege = run.Create<ChunkShowcase>(b => new ChunkShowcase.Services().Install(b), s => s.Difficulty = 4);
        for (int i = 0; i < 2; i++)
        {
            run.Frames(250);
            Assert.True(GameController.GetUnitCount(0) > 0 && GameController.GetUnitCount(1) > 0, "nobody fights");
            run.Type(Key.Space);
            run.Frames();
            Assert.Equal((1, 0), (GameController.GetUnitCount(0), GameController.GetUnitCount(1)));
        }
        Assert.Empty(errors);
    }

    /// <summary>A charge speed of 10 makes 10 / 1.1 × 3 units in a pause of 3 seconds. The first wave counts half a pause.</summary>
    [Theory]
    [InlineData(1, 0, 27)]
    [InlineData(2, 0, 54)]
    [InlineData(1, 3, 27)]
    public void The_first_wave_has_as_many_units_as_the_player_would_fire_meanwhile(float difficulty, int giants, int units)
    {
        var data = new OpponentData
        {
            AverageMultiplier = 1,
            SpawnsWeights = new() { LowSpawnWeight = 1, MediumSpawnWeight = 1, HighSpawnWeight = 1 },
            WavesCollection = [new() { Waves = [new() { ShotSpeed = 0.02f, MinMaxWaitTime = new(6), MinMaxGiants = new(giants, giants + 1) }] }],
        };
        using var run = Headless.Start(seed: 4);
        var siege = run.Create<ChunkShowcase>(b => new ChunkShowcase.Services().Install(b), s => (s.PlaysItself, s.Difficulty) = (false, difficulty));
        siege.Opponents.ChargeSpeedIncrementalData = new() { Key = "Test", BaseValue = 10 };
        siege.Opponents.DataCollection = new() { Entries = [new() { Type = OpponentData.EOpponentDataType.EASY, Data = data }] };
        run.Frames(160);
        Assert.Equal(units, siege.Opponents.CrowdController.CurrentUnitCount);
        Assert.Equal(giants, Scenes.All(new List<MobBridge>()).Count(mob => mob.Data.Type == UnitType.GIANT));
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
        siege.Opponents.ProtectLastOpponent();
        Assert.False(towers[2].TakeDamageFromGameController(0, 1_000_000, DamageSource.Mob));
        run.Frames(2);
        Assert.Equal(1, siege.TimesWon);
        Assert.True(towers[2].AttackableComponent.IsAlive);
    }

    [Fact]
    public void Only_champions_fill_the_ultimate()
    {
        using var run = Headless.Start(seed: 4);
        var tower = Start(run).Design.Below<Opponent>()!;
        List<ChampionUltimateFillsEvent> heard = [];
        Opponent.OnDamagedByChampion += heard.Add;
        tower.TakeDamageFromGameController(0, 250, DamageSource.Mob);
        tower.TakeDamageFromGameController(0, 250, DamageSource.Champion);
        Assert.Equal(2.5f, Assert.Single(heard).Increments);
    }
}
