/*
 * Times whole game frames while a battle is kept at full strength, and prints time and allocations
 * against their limits. Two setups run one after the other, a bare chunk and a full level with
 * ultimates, and each starts the static GameController over and opens its own headless run with
 * the same seed. Both end in the same measuring loop, to which they hand the chunk's design and an
 * action that replaces the fallen before each frame. Frames before the measured ones only warm up.
 */
using System.Diagnostics;
using Tumbrix.Battle;
using Tumbrix.Bench.Home;
using Tumbrix.Core;
using Tumbrix.Shell;
using Tumbrix.Simulation;

namespace Tumbrix.Bench;

/// <summary>Whole frames of a chunk that is as full as chunks get: towers that never fall, gates, a wall, champions, and every unit that falls comes again. Only the drawing itself is left out.</summary>
public static class BattleBench
{
    /// <summary>
    /// Units counts both sides together: Refill brings each up to 750. The limit in milliseconds is
    /// held against the median frame, not the longest.
    /// </summary>
    private const int Units = 1500,
        Champions = 32,
        Warm = 4000,
        Frames = 900,
        MostMilliseconds = 4;
    private const float Frame = 1 / 60f;

    public static void Run()
    {
        Plain();
        WithUltimates();
    }

    private static void Plain()
    {
        GameController.StartOver();
        using var run = Headless.Start(seed: 1);
        var scene = run.Create<ChunkShowcase>(b => new ChunkShowcase.Services().Install(b));
        run.Frames(2, Frame);
        // Pools grow to the most that was ever needed at once. A rush of champions takes them beyond what the measured frames need.
        for (int i = 0; i < Champions; i++)
            scene.Player!.CrowdController.AddUnit(scene.Design.ToWorld(new(i % 8 - 4, 0, 10 + i / 8)), Vector3.UnitZ, UnitType.CHAMPION);
        Measure(run, scene.Design, () => Refill(scene.Design, scene.Player!.CrowdController, scene.Opponents.CrowdController));
    }

    /// <summary>A real level with its interface, in which the crowd rages and both ultimates that kill strike without a pause.</summary>
    private static void WithUltimates()
    {
        Console.WriteLine("  With a raging crowd, marbles and a whirlwind:");
        GameController.StartOver();
        using var run = Headless.Start(seed: 1);
        var core = run.Use(new Trial());
        core.Resolve<RoundManager>().CreateRound(new([new("chunks/siege")]), match: null);
        Scenes.Load(SceneNumbers.Gameplay);
        // Loading takes frames. The pattern matches only a list of exactly one input that is
        // enabled, so the press below does not come before the level listens.
        while (Scenes.All(new List<GameInput>()) is not [{ IsDisabled: false }])
            run.Frames(1, Frame);
        run.Press(new(540, 500));
        run.Frames(2, Frame);

        var services = Scenes.Find(SceneNumbers.Gameplay)!.Instantiator;
        var level = core.Resolve<LevelManager>().CurrentLevel!;
        var chunk = level.CurrentChunk!;
        var enemies = services.Resolve<OpponentController>().CrowdController;
        // Whoever gets through must not end the measurement.
        level.PlayerController.PlayerLine.Active = false;
        var pool = services.Resolve<UltimatePool>();
        foreach (string name in (string[])["windup", "marbles", "gale"])
        {
            var parameters = Content.Get<UltimateConfig>($"ultimates/{name}")!.GetUltimateParameters(1);
            // Set to null first because the lambda names itself: each ultimate is given strike as
            // its callback, which takes the next one from the pool. The argument is ignored, so
            // the first call can pass null.
            Action<ChampionUltimateController> strike = null!;
            strike = _ =>
            {
                var ultimate = pool.Take(parameters, chunk.Platform!);
                ultimate.ShowSelector();
                ultimate.TriggerUltimate(strike);
            };
            strike(null!);
        }
        Measure(run, chunk.LDChunk!, () => Refill(chunk.LDChunk!, level.PlayerController.CrowdController, enemies));
    }

    private static void Measure(Headless run, LevelDesignChunk design, Action refill)
    {
        // Ten million life keeps the towers standing. It is set while they are out of the chunk,
        // and Init runs before they return.
        foreach (var tower in design.Opponents)
        {
            tower.ActivateInChunk(false);
            tower.AttackableComponent.SetMaxLife(10_000_000);
            tower.AttackableComponent.Init();
            tower.ActivateInChunk(true);
        }
        // Room for every measured frame at once, so that Add does not grow the list and count as
        // an allocation of the game.
        var times = new List<double>(Frames);
        double lists = 0;
        long allocated = 0;
        int allocating = 0;
        // Runs from -4000 to 899. The negative rounds play the same frames but are not recorded,
        // and the profile starts afresh at 0.
        for (int i = -Warm; i < Frames; i++)
        {
            if (i == 0)
                Profile.Reset();
            long bytes = GC.GetAllocatedBytesForCurrentThread(),
                start = Stopwatch.GetTimestamp();
            refill();
            run.Frames(1, Frame);
            // Taken before Gather, so the difference to the full time below is what the draw lists
            // cost. Divided by Frames, these differences add up to their mean.
            double game = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            Camera.Main!.Gather();
            if (i < 0)
                continue;
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            lists += (times[^1] - game) / Frames;
            bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
            allocated += bytes;
            allocating += bytes > 0 ? 1 : 0;
        }
        // Sorted, entry 450 of 900 is the median, entry 891 is passed by about one frame in a
        // hundred, and the last is the longest.
        times.Sort();
        Console.WriteLine(
            $"  {GameController.GetUnitCount(0)} against {GameController.GetUnitCount(1)}: "
                + $"{times[Frames / 2]:0.00} ms a frame (at most {MostMilliseconds}){HomeBench.Verdict(times[Frames / 2] <= MostMilliseconds)}, "
                + $"{lists:0.00} of them for draw lists; one in a hundred takes {times[Frames * 99 / 100]:0.00}, the longest {times[^1]:0.00}; "
                + $"{allocating} of {Frames} frames allocate (none), {allocated} bytes in all{HomeBench.Verdict(allocated == 0)}"
        );
        Console.Write(Profile.Report());
    }

    /// <summary>
    /// Tops up each side from its present count: with 740 left, i runs from 740 to 749 and ten
    /// units come. The sides face each other, the player's at 0 to 18 and the enemies at 20 to 40.
    /// A champion comes only when the player's crowd was empty.
    /// </summary>
    private static void Refill(Thing chunk, CrowdController player, CrowdController enemies)
    {
        for (int i = player.CurrentUnitCount; i < Units / 2; i++)
            player.AddUnit(
                chunk.ToWorld(new(Rng.Float(-5f, 5f), 0, Rng.Float(0f, 18f))),
                Vector3.UnitZ,
                i == 0 ? UnitType.CHAMPION : UnitType.NORMAL
            );
        for (int i = enemies.CurrentUnitCount; i < Units / 2; i++)
            enemies.AddUnit(chunk.ToWorld(new(Rng.Float(-5f, 5f), 0, Rng.Float(20f, 40f))), -Vector3.UnitZ, UnitType.NORMAL);
    }
}
