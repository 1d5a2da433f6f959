/*
 * Builds levels with the game's own LevelManager and measures the result: how the roads join,
 * where a rival's base stands, and whose colours the arena wears. Start writes the switch for the
 * new environments, installs the services and creates a Maker, whose injected fields give the
 * tests access to them. Make then returns a level, and most tests run a frame before they measure
 * it. The last test needs no Maker: it builds a chunk with bare points and controllers and looks
 * at how they were paired.
 */
using Tumbrix.Battle;
using Tumbrix.Meta;
using Tumbrix.Shell;
using Tumbrix.Social;

namespace Tumbrix.Tests;

/// <summary>With the game's own floors, and chunks on which nothing stands.</summary>
public sealed class LevelGeneratorTests
{
    /// <summary>
    /// It is a component so that the run's container fills its injected fields and it has an
    /// Instantiator to build levels with.
    /// </summary>
    private sealed class Maker : Component
    {
        [Inject]
        private LevelManager m_Levels = null!;

        [Inject]
        private MatchMaker m_Matches = null!;

        [Inject]
        private ZoningManager m_Zoning = null!;

        [Inject]
        private DioramaProgressionDescriptor m_Descriptor = null!;

        [Inject]
        private ITruePvp m_Pvp = null!;

        [Inject]
        private DioramaFactory m_Bases = null!;

        public LevelManager Levels => m_Levels;

        /// <summary>
        /// Null until Make has run, and replaced by each further call.
        /// </summary>
        public Diorama Rival { get; private set; } = null!;

        /// <summary>The colours of the next arena, and those of the rival's base.</summary>
        public (ZoningData Arena, ZoningData Rival) Meet()
        {
            // The match comes first, because both results are read after it: the arena's current
            // colours, and those that belong to the progress of the first rival's base.
            m_Matches.SetupMatchMaker(m_Pvp, GameMode.Normal);
            return (m_Zoning.CurrentZoning, m_Descriptor.GetZoningData(m_Matches.CurrentMatch!.Rivals![0].MetaProgress.GetDioramaIndex()));
        }

        public Level Make(int chunks, int number = 1, bool hasRival = false, EnvironmentSettings? environment = null)
        {
            // The same chunk is repeated, so differences between the places in a level come from
            // the layout and not from the content.
            var links = Enumerable.Repeat(new Link<Template<LevelDesignChunk>>("LevelDesignChunk"), chunks).ToArray();
            var config = new GameplayLevelConfig(
                links,
                null,
                environment,
                canRevive: false,
                canShowPowerUps: false,
                enhanceGates: false,
                resourcesCollection: true,
                supportWinStreak: false,
                null
            );
            // The base is made for each level, but the level gets it only with hasRival.
            Rival = m_Bases.CreateEmptyDiorama(1, isDamaged: false, 0);
            return m_Levels.GenerateLevel(Instantiator, number, config, hasRival ? new(Rival) : null);
        }
    }

    private static Maker Start(Headless run, bool useNewEnvironments)
    {
        // The switch is written before the services are installed, so that nothing can read the
        // old value first. The words are spelled out because a bool would be written as True or
        // False, which is not valid JSON.
        Files.Replace("remote/NewEnvironmentsConfig.json", $$"""{ "UseNewEnvironmentsValue": {{(useNewEnvironments ? "true" : "false")}} }""");
        run.Use(new Trial());
        return run.Create<Maker>();
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 0)]
    public void The_way_runs_without_a_gap_from_the_start_to_the_end(bool useNewEnvironments, int joints)
    {
        using var run = Headless.Start(seed: 3);
        var maker = Start(run, useNewEnvironments);
        var level = maker.Make(chunks: 3);
        run.Frames();

        Assert.Equal((3, useNewEnvironments), (level.ChunkCount, level.UsePlatformSetupSystem));
        // Two joints between three chunks, and the end.
        Assert.Equal(joints, level.LevelJoints.Count);
        Assert.Equal(2 * 4, level.LevelPath.Count);
        for (int i = 1; i < level.Platforms.Count; i++)
        {
            // In the classic layout the next road begins at the rim of the pad, whichever way it leaves.
            float rim = useNewEnvironments ? 0 : level.Platforms[i - 1].StepBase?.DistanceToRoad ?? 0;
            // Each road is compared with the one before it, hence the start at 1. In the new
            // layout end and start must coincide; in the classic one they lie exactly the pad's
            // DistanceToRoad apart, or coincide where there is no pad.
            Assert.Equal(rim, Vector3.Distance(level.Platforms[i - 1].EndTr.Position, level.Platforms[i].StartTr.Position), 0.001f);
        }
        // Only the classic layout turns the second road; the new one goes straight on.
        Assert.Equal(useNewEnvironments, level.LevelChunks[1].Platform!.Euler.Y == 0);
        foreach (var chunk in level.LevelChunks)
            Assert.Equal(chunk.Platform!.Position, chunk.LDChunk!.Position);
        // A new level stands at its first chunk, which with three of them is not the last.
        Assert.True(level.IsInitialChunk && !level.IsLastChunk);
        Assert.NotNull(level.GetNextUltimateEndTransform());

        maker.Levels.DestroyLevel();
        // The level is checked for after a further frame, not right after the call.
        run.Frames();
        Assert.Null(maker.Levels.CurrentLevel);
    }

    /// <summary>On the end piece or, in the classic layout, on the last chunk's own pad behind a longer road. On the second level it is complete.</summary>
    [Theory]
    [InlineData(true, 1, 36, 0)]
    [InlineData(false, 1, 42, 0)]
    [InlineData(false, 2, 42, 1)]
    public void A_rivals_base_stands_at_the_end(bool useNewEnvironments, int number, float road, float progress)
    {
        using var run = Headless.Start();
        var maker = Start(run, useNewEnvironments);
        var level = maker.Make(chunks: 1, number, hasRival: true);
        run.Frames();

        var chunk = level.LevelChunks[0];
        Assert.Equal(road, chunk.Platform!.Ahead);
        // Measured in the chunk's own space, so that a turn of the chunk does not matter: the base
        // stands behind the whole road, 36 or 42 long, plus the distance from there to the middle
        // of the pad.
        Assert.Equal(road + chunk.StepBase!.DistanceToRoad, chunk.LDChunk!.ToLocal(level.DioramaObstacle!.Position).Z, 0.001f);
        Assert.Equal(level.DioramaObstacle.Position, level.GetNextUltimateEndTransform()!.Position);
        Assert.Equal(progress, maker.Rival.ProgressFactor);
    }

    [Fact]
    public void The_arena_wears_the_colours_of_the_base_that_is_attacked()
    {
        using var run = Headless.Start();
        var maker = Start(run, useNewEnvironments: false);
        // Several matches in turn, since a single rival could have the arena's colours by chance.
        for (int i = 0; i < 5; i++)
        {
            var (arena, rival) = maker.Meet();
            // Must be the same object, not merely equal colours.
            Assert.Same(rival, arena);
        }
    }

    [Fact]
    public void An_environment_without_a_floor_for_every_chunk_does_not_count()
    {
        using var run = Headless.Start();
        // Nothing joins its roads.
        var environment = new EnvironmentSettings
        {
            Platforms = { [EPlatformType.Start] = [new("platforms/start")], [EPlatformType.Standard] = [new("platforms/standard")] },
        };
        var maker = Start(run, useNewEnvironments: true);
        // The new environments are switched on, yet the level falls back to the classic layout,
        // because this environment has only start and standard floors.
        Assert.False(maker.Make(chunks: 1, environment: environment).UsePlatformSetupSystem);
    }

    /// <summary>Each point has one of them at most, and each of them one point.</summary>
    [Theory, InlineData(3, 5), InlineData(5, 3), InlineData(0, 2)]
    public void What_a_chunk_may_bring_is_dealt_to_its_points(int points, int controllers)
    {
        using var run = Headless.Start(seed: 1);
        // The counts are set in the template's callback because Build reads them.
        var chunk = run.Create(new Template<ChunkWithPoints>(c => (c.Points, c.Controllers) = (points, controllers)));
        // Chests that were given no point still hold null, and OfType leaves those out.
        var dealt = chunk.AllBelow(new List<Chest>()).Select(chest => chest.Point).OfType<SpawnPoint>().ToArray();
        // With 3 points and 5 chests, 3 chests are served; with 5 and 3, two points stay empty;
        // without points, no chest gets one.
        Assert.Equal(Math.Min(points, controllers), dealt.Length);
        // Fewer distinct points than chests would mean that two share one.
        Assert.Equal(dealt.Length, dealt.Distinct().Count());
    }

    private sealed class ChunkWithPoints : Component
    {
        public int Points,
            Controllers;

        protected override void Build(Builder b)
        {
            b.With<LevelDesignChunk>();
            for (int i = 0; i < Points; i++)
                b.Use<SpawnPoint>();
            for (int i = 0; i < Controllers; i++)
                b.Use<Chest>();
        }
    }

    /// <summary>
    /// Brings nothing into the level, but remembers the point it was given, so that the dealing can
    /// be read afterwards.
    /// </summary>
    private sealed class Chest : SpawnablesControllerBase
    {
        public SpawnPoint? Point { get; private set; }

        public override void Spawn(SpawnPoint spawnPoint) => Point = spawnPoint;
    }
}
