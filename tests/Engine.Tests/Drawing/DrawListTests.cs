/*
 * Checks what a camera gathers for drawing: how copies of a model join into batches with their own
 * shader values, when a toy gets a plainer mesh, and that gathering neither allocates once warm
 * nor keeps dead meshes alive. World builds a camera, a row of 40 crowd units and three models.
 * Most tests change a node, call Gather again and look at the batches in Solids.
 */
using System.Runtime.CompilerServices;

namespace Tumbrix.Engine.Tests;

public class DrawListTests
{
    private static readonly ShaderValue s_Rage = new("_Rage");

    private sealed class World : Component
    {
        public readonly List<CrowdUnit> Units = [];
        public Camera Camera = null!;
        public Model Near = null!,
            Far = null!,
            Cannon = null!;

        protected override void Build(Builder b)
        {
            b.Camera(out Camera, c => c.Position = new(0, 1, -10));
            for (int i = 0; i < 40; i++)
            {
                b.CrowdUnit(out var unit, "mob-blue", u => u.LocalPosition = new(0, 0, i * 0.2f));
                Units.Add(unit);
            }
            b.Model(out Near, "gate-film-normal")
                .Model(out Far, "gate-film-normal", m => m.LocalPosition = new(0, 0, 5))
                .Model(out Cannon, "cannon-popper");
        }
    }

    [Fact]
    public void WhoeverStillHoldsADestroyedModelDoesNotHoldItsMesh()
    {
        using var run = Headless.Start();
        var model = run.Create<World>().Near;
        var mesh = ShowOwnMesh();
        model.Destroy();
        // Gives the engine two frames to let go of the destroyed model before the collection.
        run.Frames(2);
        GC.Collect();
        Assert.False(mesh.IsAlive);
        // Keeps the model itself reachable during the collection, so the mesh can only be dead if
        // the model has dropped it.
        GC.KeepAlive(model);

        // Without inlining, no leftover reference to the mesh stays in the test method's own
        // frame, where it would keep the mesh alive.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference ShowOwnMesh()
        {
            model.Show(new Mesh(), model.Material!);
            return new(model.Mesh);
        }
    }

    [Fact]
    public void CopiesOfOneModelAreOneCallEachWithItsOwnValues()
    {
        using var run = Headless.Start();
        var world = run.Create<World>();
        run.Frames();
        var crowd = world.Camera.Gather().Solids.Single(b => b.Count == 40);
        Assert.Single(world.Camera.Gather().Marks);
        // The 40 copies share one batch of marks whose Count is 10, a quarter of theirs.
        Assert.Equal(40 / 4, world.Camera.Gather().Marks[0].Count);

        world.Units[3].Set(s_Rage, 0.5f);
        // RageOf reads the batch found by the first Gather, so this relies on later calls
        // refilling that same batch, with the copies in the order of Units.
        world.Camera.Gather();
        Assert.Equal([3], Enumerable.Range(0, 40).Where(i => RageOf(i) > 0));
        // The material's value reaches all, but for the one that has its own.
        var material = world.Units[0].Material!;
        material.Set(s_Rage, 1);
        world.Camera.Gather();
        Assert.Equal([1, 1, 1, 0.5f], Enumerable.Range(0, 4).Select(RageOf));

        world.Units[5].Material = new Material(material);
        world.Units[6].Scale = new(-1, 1, 1);
        world.Units[7].Position = new(0, 0, -50);
        world.Units[8].Active = false;
        // Unit 5 has another material and unit 6 is mirrored, so each is a batch of one. Unit 7 is
        // behind the camera and unit 8 is inactive, so neither is drawn: 40 - 4 = 36 remain
        // together.
        Assert.Equal([1, 1, 36], world.Camera.Gather().Solids.Where(b => b.Mesh == crowd.Mesh).Select(b => b.Count).Order());

        float RageOf(int copy) => crowd.ValueOf(copy, s_Rage).X;
    }

    [Theory]
    [InlineData("mob-pot-red", 3)]
    [InlineData("knight-red", 2)]
    public void AToyOfACrowdGetsPlainerTheFartherItIsAsFarAsItHasModels(string file, int models)
    {
        using var run = Headless.Start();
        Quality.Levels = [new() { CoarseCrowdBelow = 0.1f, PlainCrowdBelow = 0.05f }];
        var camera = run.Create<Camera>();
        var toy = run.Create(new Template<CrowdUnit>(u => u.File = file));
        int[] triangles = [.. new[] { 3f, 15, 50 }.Select(TrianglesAt)];
        Assert.Equal(triangles.OrderDescending(), triangles);
        // A file with two models shows the same mesh at two of the three distances, so its counts
        // hold one tie, which the descending order above allows.
        Assert.Equal(models, triangles.Distinct().Count());

        int TrianglesAt(float metres)
        {
            // The distance is a multiple of the toy's top, so toys of any size look equally small:
            // top over distance is 0.33, 0.067 and 0.02.
            toy.Position = new(0, 0, metres * toy.Asset!.File.Max.Y);
            return camera.Gather().Solids.Sum(b => b.Mesh.TriangleCount);
        }
    }

    [Fact]
    public void PartsOfAModelAreNodes()
    {
        using var run = Headless.Start();
        var world = run.Create<World>();
        var key = world.Cannon.Find("cannon/barrel/key")!;
        var before = key.Position;
        // Turns only the parent; the key's world position has to follow.
        world.Cannon.Find("cannon/barrel")!.LocalEuler = new(-90, 0, 0);
        Assert.True(key.Position.Y < before.Y);
    }

    [Fact]
    public void WarmListsAllocateNothing()
    {
        using var run = Headless.Start();
        var world = run.Create<World>();
        // These frames and the first hundred calls let lists grow and code compile before the
        // counting starts.
        run.Frames(3);
        for (int i = 0; i < 100; i++)
            world.Camera.Gather();
        // Counts this thread alone, so tests running beside this one don't disturb the result.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            world.Camera.Gather();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
