using Tumbrix.Battle;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.Simulation;
using Tumbrix.UI;

namespace Tumbrix.Tests;

public sealed class LevelsTests
{
    private const int FixedLevels = 12;

    /// <summary>Seconds of a level for somebody who never hesitates; others need some more.</summary>
    private const float Shortest = 34;

    public static TheoryData<int> Levels => [.. Enumerable.Range(0, FixedLevels)];

    /// <summary>Nobody loses his first level, not even who never steers; and within ten seconds he has a crowd that knocks red toys over.</summary>
    [Theory, InlineData(-4), InlineData(0), InlineData(4)]
    public void Everybody_wins_the_first_level(float place)
    {
        using var run = Headless.Start(seed: 2);
        int own = 0,
            red = 0;
        bool hasRedFallen = false;
        var trial = new LevelTrial(run)
        {
            Watch = seconds =>
            {
                if (seconds > 10 || own >= 150 && hasRedFallen)
                    return;
                own = Math.Max(own, GameController.GetUnitCount(0));
                hasRedFallen |= GameController.GetUnitCount(1) < red;
                red = GameController.GetUnitCount(1);
            },
        };
        Assert.Equal(GamePhase.SUCCESS, trial.Play(["chunks/gate", "chunks/two-gates"], level: 0, standsAt: place).End);
        Assert.True(own >= 150 && hasRedFallen, $"{own} toys");
        Assert.InRange(trial.Seconds, Shortest, 80);
    }

    /// <summary>Who has just sent a champion puts his finger down where that one's bar is.</summary>
    [Fact]
    public void A_finger_on_a_number_of_the_arena_fires()
    {
        using var run = Headless.Start(seed: 1);
        int presses = 0;
        using var life = new Lifetime();
        GameInput.OnInputDown.Listen(life, _ => presses++);
        var trial = new LevelTrial(run)
        {
            Watch = _ =>
            {
                if (presses != 1 || Scenes.All(new List<Opponent>())[0].Below<WorldLabel>() is not { } number)
                    return;
                run.Release();
                run.Frames();
                var place = Camera.Main!.ToScreen(number.Position);
                run.Press(new(place.X, place.Y));
                run.Frames();
                Assert.Equal(2, presses);
            },
        };
        trial.Play(["chunks/gate"], level: 0, standsAt: 0, patience: 4);
        Assert.Equal(2, presses);
    }

    /// <summary>Its fall ends a round, and the chunk only when nobody comes after it. All pay but the last, who is stormed in the end.</summary>
    [Theory, InlineData("chunks/boss", 4), InlineData("chunks/boss-gap", 5)]
    public void A_boss_comes_back(string chunk, int paying)
    {
        using var run = Headless.Start(seed: 1);
        var trial = new LevelTrial(run);
        int begun = 0,
            coins = 0;
        trial.Events.onStartChunk.Listen(new(), _ => begun++);
        trial.Events.onCompletedChunk.Listen(new(), _ => coins = trial.EarnedCoins);
        var (end, seconds) = trial.Play([chunk], level: 3);
        Assert.Equal((GamePhase.SUCCESS, 2, 1), (end, begun, seconds.Count));
        // What a chest beside him holds is less than one of them pays.
        Assert.Equal(paying, coins / 300);
    }

    /// <summary>The ground shakes as long as he falls, and an offer to revive would come in the next round.</summary>
    [Theory, InlineData(1), InlineData(20)]
    public void Who_crosses_the_line_while_a_boss_falls_undoes_nothing(int framesLater)
    {
        using var level = new RealLevel();
        int begun = 0;
        level.Start("boss", canRevive: true);
        level.Get<GameEventsDispatcher>().onStartChunk.Listen(new(), _ => begun++);
        level.BeginQuietly();
        foreach (var opponent in level.Level.GetOpponents().ToArray())
            opponent.TakeDamageFromGameController(0, int.MaxValue / 4, DamageSource.Mob);
        level.Run.Frames(framesLater, RealLevel.Frame);
        level.Level.PlayerController.PlayerLine.OnUnitTouch();
        level.Wait(4);
        Assert.Equal((1, false), (begun, level.Get<UIFrame>().IsVisible<RevivePopup>()));
        level.Tap(new(540, 500));
        level.Level.PlayerController.PlayerLine.OnUnitTouch();
        level.Until(() => level.Get<UIFrame>().IsVisible<RevivePopup>());
    }

    /// <summary>After a video, a ticket or 'Fight on' he puts his finger down as soon as he sees the road again.</summary>
    [Theory, InlineData(typeof(LoadingScreen)), InlineData(typeof(SkipetsInputBlocker)), InlineData(typeof(LeavePopup))]
    public void A_finger_that_comes_down_a_moment_too_soon_fires(Type cover)
    {
        using var level = new RealLevel();
        level.Start();
        level.BeginQuietly();
        var frame = level.Get<UIFrame>();
        frame.Open(cover, new LeavePopupProperties(() => { }));
        level.Wait(1);
        level.Run.Press(new(540, 500));
        level.Run.Frames(1, RealLevel.Frame);
        frame.Close(cover);
        level.Until(() => GameController.GetUnitCount(0) > 3, seconds: 2);
    }

    /// <summary>Where nobody can lose, a crowd of enemies that has filled the road must not stand there for ever.</summary>
    [Theory, InlineData(-5), InlineData(0), InlineData(5)]
    public void Who_never_finds_the_large_gate_comes_through_an_early_level_all_the_same(float place)
    {
        using var run = Headless.Start(seed: 1);
        Assert.Equal(GamePhase.SUCCESS, new LevelTrial(run).Play(["chunks/moving-gate"], level: 4, standsAt: place, patience: 110).End);
    }

    /// <summary>Who neglects a lane must still have time to come back.</summary>
    [Fact]
    public void An_enemy_who_gets_through_to_the_large_gates_of_the_first_levels_stays_one()
    {
        using var level = new RealLevel();
        level.Start("treasure");
        level.BeginQuietly();
        var gate = RealLevel.All<Gate>()[0];
        var line = level.Level.PlayerController.PlayerLine;
        var enemy = GameController.SpawnUnit(UnitType.NORMAL, 1, 1, gate.Position + 1.5f * line.Forward, -line.Forward);
        level.Until(() => line.ToLocal(GameController.GetUnit(enemy)!.Value.Position).Z < line.ToLocal(gate.Position).Z - 1);
        Assert.Equal(1, GameController.GetUnitCount(1));
    }

    [Theory, InlineData(1), InlineData(2)]
    public void Each_of_two_enemies_loses_toys_that_count(int team)
    {
        using var level = new RealLevel();
        level.Start("two-teams");
        level.BeginQuietly();
        for (int i = 0; i < 20; i++)
            GameController.KillUnit(level.Put(team, x: 0, z: 12), DeathAnim.Disappear);
        level.Run.Frames(2, RealLevel.Frame);
        int kills = 0;
        level.Get<GameEventsDispatcher>().OnCompletedGame.Listen(new(), result => kills = result.KillCount);
        level.End();
        Assert.InRange(kills, 5, 20);
    }

    /// <summary>The sixth level is a special one, and must be won.</summary>
    [Fact]
    public void Who_leaves_a_special_level_is_not_taken_back_to_earlier_ones()
    {
        using var level = new RealLevel();
        int place = level.Get<ProgressionManager>().ProgressionIndex;
        level.Start("two-teams");
        level.End();
        Assert.Equal(place, level.Get<ProgressionManager>().ProgressionIndex);
    }

    /// <summary>During the storm, unless it is on a boss; the menu goes with it.</summary>
    [Theory, InlineData("chunks/gate", "Bo"), InlineData("chunks/boss", null)]
    public void The_attacked_player_can_be_sent_an_emoji(string chunk, string? greeted)
    {
        using var run = Headless.Start(seed: 1);
        var others = new OtherPlayers();
        Assert.Equal(GamePhase.SUCCESS, new LevelTrial(run, others).Play([chunk], level: 3).End);
        Assert.Equal(greeted is null ? null : (greeted, 7), others.Greeted);
        Assert.False(others.IsMenuOpen);
    }

    /// <summary>Reports and offers come at their moments, and end with the level.</summary>
    [Fact]
    public void Who_accompanies_a_level_hears_how_it_goes()
    {
        using var run = Headless.Start(seed: 2);
        var diary = new Diary();
        new LevelTrial(run, diary).Play(["chunks/gate", "chunks/two-gates"], level: 0, standsAt: 0);
        Assert.Equal(["0 Normal chunks/gate chunks/two-gates", "chunk", "won", "chunk", "won", "Success True"], diary.Lines);
    }

    [Theory, InlineData(-1), InlineData(1)]
    public void Who_stays_with_the_best_gates_wins_the_second_level(float place)
    {
        using var run = Headless.Start(seed: 2);
        Assert.Equal(GamePhase.SUCCESS, new LevelTrial(run).Play(["chunks/hoist", "chunks/gate-chain"], level: 1, standsAt: place).End);
    }

    /// <summary>A simple player must find a way through each of the first levels, in a time that suits a pause.</summary>
    [Theory, MemberData(nameof(Levels))]
    public void The_first_levels_can_be_won(int level)
    {
        Assert.SkipWhen(Environment.GetEnvironmentVariable("TEST_MODE") == "quick", "Takes half a minute in all.");
        // Every third level is a special one, and from the fifteenth on the waves ask for better cards than his.
        int number = Math.Min(level + level / 2, 13);
        CanBeWon(number, [.. Content.Get<ChunkCategory>("levels/first-levels")!.ChunkLinks.Slice(level * 2, 2).Select(link => link.Name!)]);
    }

    public static TheoryData<string> BonusChunks =>
        [.. Content.Get<BonusLevelConfiguration>("levels/bonus")!.BonusLevelChunkLinks.Select(x => x.Name!)];

    /// <summary>None may stand behind the others, or out of reach, for the whole time.</summary>
    [Theory, MemberData(nameof(BonusChunks))]
    public void Every_chest_of_a_bonus_level_pays(string chunk)
    {
        using var run = Headless.Start(seed: 1);
        int[] coins = [];
        var trial = new LevelTrial(run) { Watch = _ => coins = [.. Scenes.All(new List<BonusLevelChest>()).Select(chest => chest.Coin)] };
        trial.Play([chunk], level: 8);
        Assert.NotEmpty(coins);
        Assert.DoesNotContain(0, coins);
    }

    [Theory, InlineData("chunks/two-teams-gap"), InlineData("chunks/duel-gap")]
    public void Who_finds_the_free_lane_wins(string chunk) => CanBeWon(level: 14, [chunk]);

    private static void CanBeWon(int level, string[] chunks)
    {
        var tries = new List<string>();
        while (tries.Count < 2)
        {
            // As in the game, the next try meets another rival.
            using var run = Headless.Start(seed: tries.Count + 1);
            var trial = new LevelTrial(run);
            var end = trial.Play(chunks, level).End;
            tries.Add($"{end} after {trial.Seconds:0} s");
            if (end != GamePhase.SUCCESS)
                continue;
            // The shortest time is that of a level, which has two chunks.
            Assert.InRange(trial.Seconds, Shortest * chunks.Length / 2, 90);
            return;
        }
        Assert.Fail($"{level + 1} {string.Join(" + ", chunks)}: {string.Join("; ", tries)}");
    }

    private sealed class Diary : Installer, IGameplayTracking
    {
        public List<string> Lines { get; } = [];

        public override void Install(Bindings b) => b.Instance<IGameplayTracking>(this).Replaces();

        public void OnGameStart(string playerLevel, GameMode gameMode, IReadOnlyList<string> chunkNames, int leagueId, int winStreak) =>
            Lines.Add($"{playerLevel} {gameMode} {string.Join(' ', chunkNames)}");

        public void OnChunkStarted() => Lines.Add("chunk");

        public void OnChunkFinished() => Lines.Add("won");

        public void OnRvEgpUsed() => Lines.Add("revived");

        public void OnGameFinished(EndGameReason endGameReason, int score, bool isPlayerReceivingRewards) =>
            Lines.Add($"{endGameReason} {isPlayerReceivingRewards}");
    }

    /// <summary>
    /// The bombs of the slowest flew over what stood before his feet, or came down on a stone that hid all around; and between two doors that take
    /// turns he always came too late.
    /// </summary>
    [Theory, InlineData("crates", -4), InlineData("walls", 0), InlineData("station", -4)]
    public void Nothing_stops_a_champion_for_good(string chunk, float place)
    {
        using var level = new RealLevel();
        level.Equip("jack");
        level.Start(chunk);
        level.BeginQuietly();
        var cannon = level.Level.PlayerController.Cannon;
        cannon.MovingElement.SetMovement(new(place, 0, 0));
        level.Wait(0.5f);
        cannon.Shooter.FireChampion();
        level.Wait(0.1f);
        var champion = Assert.Single(RealLevel.All<ChampionBridge>(), c => !c.IsDead);
        level.Until(() => level.Level.CurrentChunk!.LDChunk!.ToLocal(champion.Position).Z > 10);
    }

    /// <summary>They threw him back again and again, between their posts and the kerb.</summary>
    [Fact]
    public void A_rivals_champion_comes_past_two_swinging_arms()
    {
        using var level = new RealLevel();
        level.Start("brooms", hasRival: true);
        level.BeginQuietly();
        GameController.SpawnUnit(UnitType.CHAMPION, 1, 1, level.Level.CurrentChunk!.LDChunk!.ToWorld(new(-4, 0, 27)), -Vector3.UnitZ);
        bool isThrough = false;
        PlayerLine.OnCrossed.Listen(level.Level.PlayerController, () => isThrough = true);
        level.Until(() => isThrough, seconds: 40);
    }

    /// <summary>He tore them down: one beside him, or one before the tower that he came from.</summary>
    [Fact]
    public void A_rivals_champion_spares_his_own_towers()
    {
        using var level = new RealLevel();
        level.Start("sweeper", hasRival: true);
        level.BeginQuietly();
        var towers = RealLevel.All<Opponent>().ConvertAll(tower => tower.AttackableComponent);
        int[] whole = [.. towers.Select(tower => tower.CurrentLife)];
        GameController.SpawnUnit(UnitType.CHAMPION, 1, 1, level.Level.CurrentChunk!.LDChunk!.ToWorld(new(-3, 0, 28)), -Vector3.UnitZ);
        level.Wait(6);
        Assert.Equal(whole, towers.Select(tower => tower.CurrentLife));
    }
}
