using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Shell;

namespace Tumbrix.Tests;

public sealed class ConstructionTests
{
    /// <summary>
    /// The first base costs 1000 bricks in five buildings. Records are written between frames: when no brick is lost or doubled in any of them,
    /// the game may end at any moment.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, 0)]
    [InlineData(130, 0, 1, 0)]
    [InlineData(1700, 1, 0, 700)]
    public void Every_brick_is_built_in_once(int bricks, int diorama, int segment, int left)
    {
        using var run = Headless.Start();
        var scene = Start(run, bricks);
        void Frames(int count)
        {
            for (int i = 0; i < count; i++)
            {
                run.Frames();
                Assert.Equal(bricks, scene.Manager.Resources + scene.Manager.TotalResources);
            }
        }
        Frames(20);
        Tap(run);
        Frames(40);
        Assert.InRange(scene.Manager.TotalResources, 1, bricks);
        // Further taps change nothing.
        Tap(run);
        Frames(1500);
        Assert.Equal((diorama, segment, left), (scene.Diorama.DioramaIndex, scene.Diorama.DioramaSegmentIndex, scene.Manager.Resources));
    }

    /// <summary>The scene goes while bricks are in the air.</summary>
    [Fact]
    public void What_has_not_arrived_stays_with_the_player()
    {
        using var run = Headless.Start();
        var scene = Start(run, 400);
        run.Frames(20);
        Tap(run);
        run.Frames(45);
        foreach (var world in Scenes.All(new List<DioramaWorldController>()))
            world.Destroy();
        run.Frames(100);
        Assert.InRange(scene.Manager.Resources, 1, 399);
        Assert.Equal(400, scene.Manager.Resources + scene.Manager.TotalResources);
    }

    /// <summary>Cards and tasks hear of a segment while it still counts as the one under construction.</summary>
    [Fact]
    public void Progress_is_told_before_the_next_segment_begins()
    {
        using var run = Headless.Start();
        var scene = Start(run, 0);
        run.Frames(5);
        List<int> heard = [];
        scene.Meta.OnMetaProgression.Listen(new(), () => heard.Add(scene.Meta.MetaProgress.TotalSegmentIndex));
        scene.Manager.AddResources(1300, EGameLocation.level_end);
        scene.Manager.SpendResources(1300);
        Assert.Equal([1, 2, 3, 4, 5, 6, 6], heard);
    }

    /// <summary>Each step of the progression costs as many segments as its base has buildings.</summary>
    [Fact]
    public void Every_diorama_can_be_built()
    {
        using var run = Headless.Start();
        var descriptor = Content.Get<DioramaProgressionDescriptor>("dioramas/progression")!;
        var provider = new DioramaConfigProvider(descriptor.GenerateConfiguration());
        for (int i = 0; i <= descriptor.DioramaCount; i++)
        {
            var model = run.Create(descriptor.GetDioramaPrefab(i));
            int buildings = Enumerable.Range(0, BaseModel.Buildings).Count(b => model.HolderOf(b) is not null);
            Assert.Equal((i, buildings), (i, provider.GetDioramaConfiguration(i).SegmentsCount));
        }
    }

    private static ConstructionShowcase Start(Headless run, int bricks)
    {
        run.Use(new Trial());
        return run.Create<ConstructionShowcase>(values: s => (s.BricksEachTime, s.Times) = (bricks, 1));
    }

    private static void Tap(Headless run)
    {
        run.Press(new(540, 900));
        run.Frames();
        run.Release();
    }
}
