/*
 * Plays single arena elements in a headless run, each in a chunk where it occurs. Start loads the
 * chunk without letting it play itself, runs two frames and returns its design; a test then finds
 * its element below that, spawns units or sets values, runs frames and looks at the outcome. Seeds
 * are fixed, so that a run can be repeated. Side 0 walks towards greater Z and side 1 towards
 * smaller, which is why units start before or behind an element. The last test needs no run: it
 * checks the content files themselves.
 */
using Tumbrix.Battle;
using Tumbrix.Simulation;

namespace Tumbrix.Tests;

/// <summary>The arena's elements, in the game's own chunks.</summary>
public sealed class ElementsTests : FreshWorld
{
    private static LevelDesignChunk Start(Headless run, string chunk, ILevelPurse? purse = null)
    {
        var showcase = run.Create<ChunkShowcase>(
            b =>
            {
                new ChunkShowcase.Services().Install(b);
                // The purse is bound after the showcase's services because it replaces the one
                // they bring.
                if (purse is not null)
                    b.Instance(purse).Replaces();
            },
            s => (s.File, s.PlaysItself) = (chunk, false)
        );
        run.Frames(2);
        return showcase.Design;
    }

    private static GenerationalId Spawn(Vector3 place, UnitType type = UnitType.NORMAL) => GameController.SpawnUnit(type, 0, 0, place, Vector3.UnitZ);

    [Fact]
    public void A_portal_lets_units_out_at_its_exit_after_its_delay()
    {
        using var run = Headless.Start(seed: 2);
        var portal = Start(run, "chunks/portal").Below<Portal>()!;
        var unit = Spawn(portal.Position - new Vector3(0, 0, 1.5f));
        // Both times stay 0 if the event never comes, so the check at the end also fails when the
        // unit misses the portal.
        double entered = 0,
            left = 0;
        portal.Entered += () => entered = Time.Now;
        portal.Exited += () =>
        {
            left = Time.Now;
            // The place is checked inside the handler, since the unit walks on in the frames after
            // it.
            Assert.InRange(Vector3.Distance(((UnitBridgeBase)GameController.GetUnit(unit)!.Value.Bridge!).Position, portal.Exit.Position), 0, 0.01f);
        };
        run.Frames(100);
        Assert.True(entered > 0 && left > entered + portal.TeleportDelay, $"in at {entered}, out at {left}");
    }

    /// <summary>He leaps over what stands before the cannon. What he walks into costs him a part of his life.</summary>
    [Theory]
    [InlineData("pinball", typeof(Obstacle), UnitType.NORMAL, false, 0)]
    [InlineData("pinball", typeof(Obstacle), UnitType.CHAMPION, false, 0.75f)]
    [InlineData("treasure", typeof(CoinsChest), UnitType.CHAMPION, false, 0.75f)]
    [InlineData("gun-tower", typeof(RangedTowerConquerable), UnitType.CHAMPION, false, 0.75f)]
    public void Only_a_champion_goes_on_after_what_takes_other_toys(string chunk, Type what, UnitType type, bool isShot, float lifeLeft)
    {
        using var run = Headless.Start(seed: 2);
        var design = Start(run, $"chunks/{chunk}");
        // Compares the exact type, so a derived component doesn't count, and First throws if the
        // chunk has none.
        var inTheWay = design.AllBelow(new List<Component>()).First(part => part.GetType() == what);
        var id = Spawn(inTheWay.Position - new Vector3(0, 0, 2.5f), type);
        if (isShot)
            MovementController.ShootBoost(id, Vector3.UnitZ);
        run.Frames(80, 1 / 60f);
        // A life of 0 in the rows means that the unit must be gone, not that it is there with no
        // life.
        if (lifeLeft == 0)
        {
            Assert.Null(GameController.GetUnit(id));
            return;
        }
        var champion = (ChampionBridge)GameController.GetUnit(id)!.Value.Bridge!;
        Assert.Equal(lifeLeft, champion.HealthFactor, 0.01f);
        // Surviving is not enough: within 80 / 60 = 1.33 seconds he must also have got past it.
        Assert.True(champion.Position.Z > inTheWay.Position.Z, "he stands still");
    }

    /// <summary>One that lies across the road, the narrow end of one that parts it, also from the very middle, and one at a slant.</summary>
    [Theory]
    [InlineData("story-shortcut", -0.5f)]
    [InlineData("divide", 0.1f)]
    [InlineData("outpost", 1.5f)]
    public void A_champion_goes_around_a_wall_in_his_way(string chunk, float x)
    {
        using var run = Headless.Start(seed: 2);
        var design = Start(run, $"chunks/{chunk}");
        var id = Spawn(design.ToWorld(new(x, 0, 1.5f)), UnitType.CHAMPION);
        // Five seconds to get from 1.5 to beyond 9, measured along the chunk's own axis and not
        // the world's.
        run.Frames(300, 1 / 60f);
        Assert.True(design.ToLocal(GameController.GetUnit(id)!.Value.Position).Z > 9, "he stands before it");
    }

    [Fact]
    public void Toys_march_past_a_row_of_pillars_to_storm_what_stands_behind_it()
    {
        using var run = Headless.Start(seed: 2);
        var design = Start(run, "chunks/pillars");
        // With this tower gone, the toy has to head for something else behind the pillars.
        design.AllBelow(new List<Opponent>()).Find(tower => tower.Node.Name == "PostLeft")!.Node.Destroy();
        var id = Spawn(design.ToWorld(new(-1, 0, 17)));
        // A toy that dies on the way fails the test too, as there is no position to read then.
        for (int frame = 0; design.ToLocal(GameController.GetUnit(id)!.Value.Position).Z < 22; frame++)
        {
            // Ends the loop after 200 frames, or a stuck toy would keep it running forever.
            Assert.True(frame < 200, "it leans on a pillar");
            run.Frames(1, 1 / 60f);
        }
    }

    /// <summary>Whole hundreds, rounded down: also where the crowds are nearly equal.</summary>
    [Theory]
    [InlineData(350, 120, 2)]
    [InlineData(120, 350, -3)]
    [InlineData(130, 30, 1)]
    [InlineData(200, 200, 0)]
    public void A_block_moves_as_fast_as_one_side_is_stronger(int allies, int enemies, int difference)
    {
        // 350 - 120 = 230 gives 2 whole hundreds, but 120 - 350 = -230 gives -3, as rounding goes
        // down and not towards zero. So the weaker side loses ground faster than the stronger one
        // would gain it.
        using var run = Headless.Start(seed: 2);
        var block = Start(run, "chunks/push-block").Below<PushableBlock>()!;
        GameController.Enabled = false;
        block.AllyPower = allies;
        block.EnemyPower = enemies;
        run.Frames(60);
        // The first 60 frames are left out of the measure. Only the next 60 x 0.02 = 1.2 seconds
        // count, hence the factor below.
        float before = block.Position.Z;
        run.Frames(60, 0.02f);
        Assert.Equal(difference * block.VelocityByPusher * 1.2f, block.Position.Z - before, 0.01f);
    }

    [Fact]
    public void A_block_sinks_when_it_is_pushed_out_of_its_range()
    {
        using var run = Headless.Start(seed: 2);
        var block = Start(run, "chunks/push-block").Below<PushableBlock>()!;
        GameController.Enabled = false;
        // Far more than the allies have, so the block is driven one way until its range ends.
        block.EnemyPower = 5000;
        run.Frames(600);
        Assert.False(block.Active);
    }

    [Fact]
    public void Phases_take_turns_and_only_the_active_one_has_a_gate()
    {
        using var run = Headless.Start(seed: 2);
        var phases = Start(run, "chunks/turbo").Below<MultiphaseEffectors>()!.Phases;
        Assert.Equal([true, false], phases.Select(phase => phase.Effectors[0].IsActive));
        // The looks fall 5.3, 6.3 and 10.3 seconds after the start. By the second look the idle
        // phase has sunk by 2.8 and the active one stands at 0; by the third the first phase has
        // its turn again.
        run.Frames(265, 0.02f);
        Assert.Equal([false, true], phases.Select(phase => phase.Effectors[0].IsActive));
        run.Frames(50, 0.02f);
        Assert.Equal([-2.8f, 0], phases.Select(phase => phase.Transforms[0].LocalPosition.Y), (a, b) => MathF.Abs(a - b) < 0.01f);
        run.Frames(200, 0.02f);
        Assert.Equal([true, false], phases.Select(phase => phase.Effectors[0].IsActive));
    }

    [Fact]
    public void One_door_after_the_other_opens()
    {
        using var run = Headless.Start(seed: 2);
        var doors = Start(run, "chunks/doors").Below<MultiOpenDoors>()!;
        List<string> seen = [];
        int turn = Num.Round(doors.AnimDelayPerDoor / 0.02f);
        // Half a turn first, so that each look falls in the middle of a door's turn and not on the
        // change.
        run.Frames(turn / 2, 0.02f);
        for (int i = 0; i < 4; i++)
        {
            seen.Add(string.Concat(doors.Doors.Select(door => door.Closed > 0.5f ? '#' : '.')));
            run.Frames(turn, 0.02f);
        }
        // All are closed at first, then one at a time is open, and each has closed again when the
        // next one opens.
        Assert.Equal(["###", ".##", "#.#", "##."], seen);
    }

    [Fact]
    public void A_ferry_is_where_the_clock_says_and_barriers_fill_the_gaps()
    {
        using var run = Headless.Start(seed: 2);
        var ferry = Start(run, "chunks/ferry").Below<Transporter>()!;
        run.Frames(100, 0.02f);
        // The clock runs up and down between 0 and the duration, so at one and a half durations
        // the ferry is halfway back. The curve then turns this share of the way into a point on
        // the path. Time.Now is used because the frames run by Start count as well.
        float way = Num.PingPong((float)Time.Now, ferry.MoveDuration) / ferry.MoveDuration;
        Assert.Equal(ferry.Path.Point(ferry.MoveCurve.At(way)).X, ferry.Target.Position.X, 0.1f);
        foreach (var gap in ferry.ScalableColliders)
            Assert.Equal(Vector3.Distance(gap.PlatformAnchor.Position, gap.GroundAnchor.Position), gap.Collider.Scale.Z, 0.001f);
    }

    [Fact]
    public void Only_the_first_toy_over_the_line_counts()
    {
        using var run = Headless.Start(seed: 2);
        var line = Start(run, "chunks/finish-line").Below<RunnerEndLine>()!;
        int crossed = 0;
        line.Crossed += () => crossed++;
        // One unit apart, so that they reach the line one after the other.
        for (int i = 0; i < 3; i++)
            Spawn(line.Position - new Vector3(0, 0, 1 + i));
        run.Frames(120);
        Assert.Equal(1, crossed);
    }

    [Fact]
    public void A_wall_of_one_side_stops_only_the_other()
    {
        using var run = Headless.Start(seed: 2);
        var wall = Start(run, "chunks/shields").Below<TeamBasedAttackableObstacle>()!;
        // The steps below share one wall: neither the friend nor the blow may scratch it, or the
        // last comparison would prove nothing about the enemy.
        int whole = wall.CurrentHealth;
        var friend = Spawn(wall.Position - new Vector3(0, 0, 1));
        run.Frames(60);
        Assert.Equal(whole, wall.CurrentHealth);
        Assert.True(GameController.GetUnit(friend)!.Value.Position.Z > wall.Position.Z);
        // Nor does a champion's blow, which strikes all that its side's toys attack.
        var blow = new CircleColliderData();
        // The circle lies on the ground, so it takes X and Z; it is centred on the wall, which
        // makes a miss impossible.
        blow.Refresh(new(wall.Position.X, wall.Position.Z), 2);
        GameController.ApplyDamageAttackableStructures(false, true, 0, 100, 100, DamageSource.Champion, blow);
        run.Frames(2);
        Assert.Equal(whole, wall.CurrentHealth);
        // The enemy starts on the far side and walks back towards the wall.
        GameController.SpawnUnit(UnitType.NORMAL, 1, 1, wall.Position + new Vector3(0, 0, 1), -Vector3.UnitZ);
        run.Frames(60);
        Assert.True(wall.CurrentHealth < whole);
    }

    /// <summary>A hatch between two towers outlasts them.</summary>
    [Fact]
    public void Once_a_fight_is_won_no_number_asks_for_toys()
    {
        using var run = Headless.Start(seed: 2);
        var design = Start(run, "chunks/runway");
        // Searches anew at each call, so labels that went with their towers are no longer counted.
        // The 3 before the fight shows that the 0 after it means something.
        int Asking() => design.AllBelow(new List<WorldLabel>()).Count(label => label.Plate == "tower");
        Assert.Equal(3, Asking());
        GameController.DEBUG_KILL_ALL_OPPONENTS();
        run.Frames(60);
        Assert.Equal(0, Asking());
    }

    [Theory, InlineData(UnitType.NORMAL), InlineData(UnitType.CHAMPION)]
    public void No_enemy_gets_over_a_safety_line_and_nothing_warns_of_him(UnitType type)
    {
        using var run = Headless.Start(seed: 2);
        var line = Start(run, "chunks/boss").Below<SafetyLine>()!;
        var enemy = GameController.SpawnUnit(type, 1, 1, line.Position + new Vector3(3, 0, 2), -Vector3.UnitZ);
        var alarm = Assert.Single(Scenes.All(new List<PlayerAlarm>()));
        float reached = line.Position.Z + 2;
        // Keeps the last place seen, because a unit that is gone has none to ask for. The alarm is
        // checked before each frame.
        for (int i = 0; i < 200 && GameController.GetUnit(enemy) is { } unit; i++, run.Frames(1))
        {
            reached = unit.Position.Z;
            Assert.False(alarm.IsRunning);
        }
        Assert.Null(GameController.GetUnit(enemy));
        // He started 2 beyond the line, so he must have walked at least 0.1 and still not have
        // crossed it.
        Assert.InRange(reached, line.Position.Z, line.Position.Z + 1.9f);
    }

    [Fact]
    public void No_enemy_marches_beside_the_road()
    {
        using var run = Headless.Start(seed: 2);
        var design = Start(run, "chunks/gate");
        GenerationalId Spawned(float x) => GameController.SpawnUnit(UnitType.NORMAL, 1, 1, design.ToWorld(new(x, 0, 20)), -Vector3.UnitZ);
        // 1.4 outside either edge is removed within ten frames, while 0.5 inside stays.
        var beside = new[] { Spawned(-Arena.HalfWidth - 1.4f), Spawned(Arena.HalfWidth + 1.4f) };
        var onTheRoad = new[] { Spawned(0.5f - Arena.HalfWidth), Spawned(Arena.HalfWidth - 0.5f) };
        run.Frames(10);
        Assert.All(beside, enemy => Assert.Null(GameController.GetUnit(enemy)));
        Assert.All(onTheRoad, enemy => Assert.NotNull(GameController.GetUnit(enemy)));
    }

    [Fact]
    public void A_chest_gives_its_coins_for_each_whole_hundred_of_damage()
    {
        using var run = Headless.Start(seed: 2);
        var chest = Start(run, "chunks/bonus-turbo").Below<BonusLevelChest>()!;
        var obstacle = chest.Get<AttackableObstacle>()!;
        // 250 pays for two hundreds, and the remaining 50 are kept: another 50 make 300 and pay
        // for the third.
        Assert.False(obstacle.TakeDamageFromGameController(250));
        Assert.Equal(2 * chest.CoinPerDamageTaken, chest.Coin);
        obstacle.TakeDamageFromGameController(50);
        Assert.Equal(3 * chest.CoinPerDamageTaken, chest.Coin);
    }

    [Fact]
    public void The_check_names_file_and_line_of_what_cannot_be_played()
    {
        string real = Content.Folder,
            folder = Directory.CreateTempSubdirectory("tumbrix").FullName;
        // Not every system lets everybody link folders.
        foreach (string part in Directory.EnumerateDirectories(real, "*", SearchOption.AllDirectories))
        {
            string copy = Directory.CreateDirectory(Path.Combine(folder, Path.GetRelativePath(real, part))).FullName;
            if (part != Path.Combine(real, "chunks"))
                foreach (string file in Directory.EnumerateFiles(part))
                    File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        }
        File.WriteAllText(
            Path.Combine(folder, "chunks", "bad.json"),
            """
            { "with": { "LevelDesignChunk": {} }, "children": [
              { "use": "Gate", "at": [5, 0, 12], "set": { "Width": 4 } },
              { "use": "opponents/tower-small", "at": [9, 0, 28] },
              { "use": "Catapult", "at": [0, 0, 28] },
              { "use": "Gate", "at": [0, 0, 12], "set": { "StartMultiplier": 0 } },
              { "use": "Gate", "at": [0, 0, 43] },
              { "use": "Gate", "at": [0, 4, 12] },
              { "use": "elements/wall", "at": [0, 12] } ] }
            """
        );
        Content.Folder = folder;
        try
        {
            var problems = Content.Check();
            foreach (
                var (line, text) in new[]
                {
                    (2, "stands outside the arena"),
                    (3, "no unit can reach it"),
                    (4, "no component or file is named 'Catapult'"),
                    (5, "multiplies by 2 to 99, not by 0"),
                    (6, "stands outside the arena"),
                    (7, "no GateMover brings it down"),
                    (8, "takes 3 numbers"),
                }
            )
                Assert.Contains(problems, problem =>
                    problem.StartsWith($"content/chunks/bad.json:{line}: ", StringComparison.Ordinal)
                    && problem.Contains(text, StringComparison.Ordinal)
                );
        }
        finally
        {
            // The folder is shared by the whole process. Without this, later tests would read from
            // one that has been deleted.
            Content.Folder = real;
            Directory.Delete(folder, recursive: true);
        }
    }
}
