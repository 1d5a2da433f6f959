using Tumbrix.Battle;
using Tumbrix.Meta;

namespace Tumbrix.Tests;

/// <summary>With the game's own floors, and chunks on which nothing stands.</summary>
public sealed class LevelGeneratorTests
{
    private sealed class Maker : Component
    {
        public Level Make(LevelManager manager, GameplayLevelConfig config) => manager.GenerateLevel(Instantiator, 1, config, null);
    }

    [Fact]
    public void The_way_runs_without_a_gap_from_the_start_to_the_end()
    {
        using var run = Headless.Start(seed: 3);
        var manager = new LevelManager(Content.Get<LevelGeneratorParameters>("levels/generator")!, Content.Get<DioramaProgressionDescriptor>("dioramas/progression")!);
        var level = run.Create<Maker>().Make(manager, new([new("LevelDesignChunk"), new("LevelDesignChunk"), new("LevelDesignChunk")]));
        run.Frames();

        Assert.Equal(3, level.ChunkCount);
        // Two joints between three chunks, and the end.
        Assert.Equal(3, level.LevelJoints.Count);
        Assert.Equal(2 * 4, level.LevelPath.Count);
        for (int i = 1; i < level.Platforms.Count; i++)
            Assert.InRange(Vector3.Distance(level.Platforms[i - 1].EndTr.Position, level.Platforms[i].StartTr.Position), 0, 0.001f);
        foreach (var chunk in level.LevelChunks) Assert.Equal(chunk.Platform!.Position, chunk.LDChunk!.Position);
        Assert.True(level.IsInitialChunk && level.LevelChunks[2].IsLastChunk && !level.IsLastChunk);
        Assert.NotNull(level.GetNextUltimateEndTransform());

        manager.DestroyLevel();
        run.Frames();
        Assert.Null(manager.CurrentLevel);
    }
}
