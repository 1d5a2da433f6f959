/*
 * Run opens a game window with a one-level campaign and waits until its fight has gone on long
 * enough. It then adds this component to the running scene, and the component measures from inside
 * the game's own frames. Measure makes the towers last and has Compare time first the fight as it
 * is, then one filled up with units. Compare leaves its verdict in the static s_IsMet and the app
 * quits, upon which Run turns that flag into the exit code.
 */
using System.Diagnostics;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.DevTools;
using Tumbrix.Simulation;

namespace Tumbrix.Bench.Play;

/// <summary>Whole frames in a window, drawing included: the best quality and the last one take turns in the same running fight.</summary>
public sealed class FramesBench : Component
{
    private const int Units = 1500,
        MostDrawCalls = 150,
        Turns = 8,
        FramesATurn = 8;

    /// <summary>Seconds of the fight after which both crowds are on the road.</summary>
    private const float Begun = 5;
    private const float Aim = 2;

    /// <summary>
    /// Stays false until measuring begins, so a fight that ends too early fails the run. From then
    /// on one missed aim is enough to clear it for good.
    /// </summary>
    private static bool s_IsMet;
    private readonly CircleColliderData m_Home = new();

    [Inject]
    private PerformanceAdapter m_Adapter = null!;

    [Inject]
    private LevelManager m_Levels = null!;

    public static int Run()
    {
        // A new, empty folder for the game's data, so that nothing kept by another run can change
        // the fight. It is deleted once the app has ended.
        var data = Directory.CreateTempSubdirectory("tumbrix-");
        bool isMeasuring = false;
        int ended = App.Run(
            ["--data", data.FullName, "--seed", "1", "--size", "546", "972"],
            () =>
                new Campaign(PlayStyle.Holding, Seed: 1, From: 20, To: 20, Chunk: "gate-chain").Start(
                    _ => Console.WriteLine("  The fight ended before all was measured."),
                    (_, fight) =>
                    {
                        if (isMeasuring || fight.Seconds < Begun)
                            return;
                        // The looks go on while frames are measured; without this flag each of
                        // them would create another component.
                        isMeasuring = true;
                        Scenes.Find(SceneNumbers.Gameplay)!.Instantiator.Create<FramesBench>();
                    },
                    App.Quit
                ),
            "pictures/hero"
        );
        data.Delete(recursive: true);
        return ended == 0 && s_IsMet ? 0 : 1;
    }

    /// <summary>
    /// This is the component's Run, which takes a script, not the static one above.
    /// </summary>
    protected override void OnStart() => Run(Measure());

    private IEnumerator<Wait> Measure()
    {
        Console.WriteLine(
            $"  This machine gets {Quality.Current.Name}{(Device.HasSoftwareRenderer ? ": its processor draws" : "; only one whose processor draws has an aim")}."
        );
        // With so much life the towers should outlast both comparisons. If they fell, the fight
        // would end and the campaign would quit the app.
        foreach (var tower in m_Levels.CurrentLevel!.GetOpponents())
        {
            tower.ActivateInChunk(false);
            tower.AttackableComponent.SetMaxLife(100_000);
            tower.AttackableComponent.Init();
            tower.ActivateInChunk(true);
        }
        s_IsMet = true;
        yield return Wait.For(Compare("an ordinary fight", 0, leastFps: 60));
        yield return Wait.For(Compare("a full arena", Units, leastFps: 45));
        App.Quit();
    }

    /// <summary>
    /// Even turns draw at the best level, odd ones at the last, so that changes in the fight weigh
    /// on both alike. Each level gets 8 turns of 8 counted frames, 64 in all.
    /// </summary>
    private IEnumerator<Wait> Compare(string what, int units, int leastFps)
    {
        int[] levels = [0, Quality.Levels.Count - 1];
        List<double>[] frames =
        [
            [],
            [],
        ];
        double[] processor = [0, 0];
        int seen = 0,
            drawCalls = 0;
        for (int turn = 0; turn < 2 * Turns; turn++)
        {
            m_Adapter.ApplySettings(levels[turn % 2]);
            // Set after each change of level, so that no limit on the frame rate hides how much
            // faster one level is.
            Quality.TargetFps = 0;
            Quality.VSync = false;
            // The first frame of a turn makes what the level needs, and doesn't count.
            for (int frame = -1; frame < FramesATurn; frame++)
            {
                Fill(units);
                // The clock starts after Fill, so spawning isn't timed. Processor time is summed
                // over all threads and can exceed the time that passed.
                long start = Stopwatch.GetTimestamp();
                var used = Environment.CpuUsage.TotalTime;
                yield return Wait.Frame;
                if (frame < 0)
                    continue;
                frames[turn % 2].Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                processor[turn % 2] += (Environment.CpuUsage.TotalTime - used).TotalMilliseconds / (Turns * FramesATurn);
                drawCalls = Math.Max(drawCalls, Profile.DrawCalls);
                seen += GameController.GetUnitCount(0) + GameController.GetUnitCount(1);
            }
        }

        double best = Median(frames[0]),
            last = Median(frames[1]);
        // Both are milliseconds a frame, so the larger is the slower. With 44 and 20 the ratio of
        // 2.2 is enough, but 50 frames a second miss the 60 of an ordinary fight and pass the 45
        // of a full arena. The limit on draw calls holds with any renderer.
        bool isMet = (best >= Aim * last && 1000 / last >= leastFps) || !Device.HasSoftwareRenderer;
        s_IsMet &= isMet && drawCalls <= MostDrawCalls;
        // The last turn is an odd one, so the current quality is still the last level here.
        Console.WriteLine(
            $"  {what}, {seen / (2 * Turns * FramesATurn)} units: {1000 / best:0} frames a second at {Quality.Levels[0].Name}, {1000 / last:0} at {Quality.Current.Name} (at least {leastFps}); "
                + $"{best / last:0.0} times as fast (at least {Aim}){(isMet ? "" : "   missed")}; all cores together {processor[0]:0} and {processor[1]:0} ms a frame"
        );
        Console.WriteLine($"    up to {drawCalls} draw calls (at most {MostDrawCalls}){(drawCalls <= MostDrawCalls ? "" : "   missed")}");
    }

    /// <summary>
    /// Runs before each frame and only tops up: with 1500 units, a team of 740 gets 10 more and one
    /// above 750 is left alone. With 0 nothing is spawned, but enemies near home are still removed.
    /// </summary>
    private void Fill(int units)
    {
        var chunk = m_Levels.CurrentLevel!.CurrentChunk!.LDChunk!;
        // Nobody gets as far as the gates: the fight must last.
        m_Home.Refresh(new(chunk.Position.X, chunk.Position.Z), 14);
        foreach (var enemy in GameController.UnitsInside(allyUnits: false, m_Home))
            GameController.KillUnit(enemy, DeathAnim.Instant);
        for (int team = 0; team < 2; team++)
        for (int i = GameController.GetUnitCount(team); i < units / 2; i++)
        {
            var place = new Vector3(Rng.Float(-5f, 5f), 0, team == 0 ? Rng.Float(15f, 19f) : Rng.Float(22f, 34f));
            GameController.SpawnUnit(UnitType.NORMAL, team, team, chunk.ToWorld(place), chunk.Forward);
        }
    }

    /// <summary>
    /// For an even count this is the upper of the two middle values: of 64 times, the one at index
    /// 32.
    /// </summary>
    private static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);
}
