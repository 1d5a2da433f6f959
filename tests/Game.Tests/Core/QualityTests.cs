/*
 * Tests which quality level a machine gets, which frame rates PerformanceAdapter sets and how much
 * the last level draws. The first test is a plain calculation; the others need a Headless run and
 * work on the static Quality. The arena test plays chunks and counts triangles at the moment when
 * a chunk starts.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Shell;

namespace Tumbrix.Tests;

public sealed class QualityTests
{
    /// <summary>
    /// Rows three and four differ only in threads and get the levels 2 and 3, so this flag can
    /// decide by itself. The number of cores is the same in each row.
    /// </summary>
    [Theory]
    [InlineData(16000, 8, 4096, true, 50, 0)]
    [InlineData(3000, 8, 3000, true, 50, 1)]
    [InlineData(16000, 8, 2000, false, 50, 2)]
    [InlineData(16000, 8, 2000, true, 50, 3)]
    [InlineData(16000, 8, 0, false, 33, 3)]
    public void A_machine_gets_the_level_of_the_best_thresholds_that_it_meets(
        int memory,
        int cores,
        int graphics,
        bool threads,
        int shaders,
        int level
    ) => Assert.Equal(level, new AutoQuality.AutoQualityData().GetQualityLevel(new(memory, cores, 2000), new(graphics, threads, shaders)));

    [Theory, InlineData(false, 60), InlineData(true, 30)]
    public void Menus_have_their_own_frame_rate_only_when_it_is_asked_for(bool isVariable, int inMenus)
    {
        using var run = Headless.Start();
        // There are two levels but settings for the first one only, which the last step of the
        // test needs.
        var levels = new QualityLevels { Levels = [new(), new()], Settings = [new() { TargetFps = 60, TargetMenuFPS = 30 }] };
        Files.Replace("remote/VariableFPSConfig.json", $$"""{ "UseVariableFPS": {{(isVariable ? "true" : "false")}} }""");
        // The constructor already sets the rate for menus, as the next line shows, so the config
        // has to be replaced before it.
        var adapter = new PerformanceAdapter(run.Use(new Trial()).Resolve<IRemoteConfig>(), levels, new());
        Assert.Equal(inMenus, Quality.TargetFps);
        adapter.ApplyGameplaySettings();
        Assert.Equal(60, Quality.TargetFps);
        adapter.ApplyMenuSettings();
        Assert.Equal(inMenus, Quality.TargetFps);

        // A level without settings changes nothing.
        adapter.ApplySettings(1);
        Assert.Equal(0, Quality.Level);
    }

    /// <summary>Before the first shot, with the rival's base behind the towers or the next chunk in sight. The seeds draw costly props and bases.</summary>
    [Theory]
    [InlineData("sea", 6, "deluge")]
    [InlineData("fair", 1, "siege", "doors")]
    [InlineData("fair", 5, "barricade")]
    [InlineData("lagoon", 6, "hourglass")]
    [InlineData("dunes", 5, "draw-bridge")]
    [InlineData("frost", 7, "three-towers")]
    [InlineData("stars", 5, "siege")]
    [InlineData("candy", 6, "siege")]
    [InlineData("pirate", 7, "siege")]
    [InlineData("blossom", 6, "siege")]
    [InlineData("dino", 7, "siege")]
    [InlineData("spooky", 5, "siege")]
    [InlineData("robot", 5, "siege")]
    [InlineData("lair", 1, "boss")]
    [InlineData("lair-lava", 1, "boss-gap")]
    [InlineData("lair-ice", 1, "boss-pillars")]
    [InlineData("lair-works", 1, "boss-rollers")]
    [InlineData("stadium", 1, "duel")]
    [InlineData("stadium-clay", 1, "duel-gap")]
    [InlineData("evening", 1, "two-teams")]
    [InlineData("clouds", 1, "bonus-pinball")]
    public void The_last_level_draws_an_arena_with_80_000_triangles_at_most(string environment, int seed, params string[] chunks)
    {
        using var run = Headless.Start(seed);
        var trial = new LevelTrial(run) { Environment = Content.Get<EnvironmentSettings>($"environments/{environment}") };
        int triangles = 0;
        // The count is made anew at each start, so the chunk that started last is the one that is
        // judged.
        trial.Events.onStartChunk.Listen(new(), _ =>
        {
            // The level comes before Gather, so that the list is made under it.
            Quality.Level = Quality.Levels.Count - 1;
            var list = Camera.Main!.Gather();
            // A batch draws its mesh Count times: 50 copies of a mesh with 200 triangles add
            // 10,000.
            triangles = list.Solids.Concat(list.Films).Sum(batch => batch.Count * batch.Mesh.TriangleCount);
        });
        trial.Play([.. chunks.Select(name => $"chunks/{name}")], level: 20, standsAt: 0, patience: 2);
        // The lower limit catches an arena that was hardly built, and a chunk that did not start,
        // which leaves the count at 0.
        Assert.InRange(triangles, 10_000, 80_000);
    }
}
