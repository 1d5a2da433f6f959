/*
 * Checks which batches StillPicture regards as unchanged and so keeps in Still. Look feeds it
 * freshly gathered solids several times over under a view number, and Still lists the kept meshes.
 * The steps build on one another, as each starts from the history left by the one before.
 */
namespace Tumbrix.Engine.Tests;

public class StillPictureTests
{
    private sealed class World : Component
    {
        public Camera Camera = null!;
        public Model Tower = null!,
            Cannon = null!;

        protected override void Build(Builder b) =>
            b.Camera(out Camera, c => c.Position = new(0, 1, -10)).Model(out Tower, "tower-small").Model(out Cannon, "bumper");
    }

    [Fact]
    public void OnlyWhatHasNotChangedForAWhileIsKeptAndNothingWhileTheCameraMoves()
    {
        using var run = Headless.Start();
        var world = run.Create<World>();
        using var still = new StillPicture(new(40, 70));
        int view = 1;
        Mesh[] tower = [world.Tower.Mesh!],
            cannon = [world.Cannon.Mesh!];
        // Moving the cannon to and fro before each picture keeps it out, while the tower rests.
        Look(pictures: 30, each: i => world.Cannon.LocalPosition = new(i % 2, 0, 0));
        Assert.Equal(tower, Still());
        Look(pictures: 30);
        Assert.Equal([.. tower, .. cannon], Still());

        world.Tower.Set(new("_Fill"), 0.5f);
        // One picture is enough to drop what has changed; coming back takes a longer rest.
        Look(pictures: 1);
        Assert.Equal(cannon, Still());
        // A new view number each time stands for a moving camera.
        Look(pictures: 30, each: i => view = i);
        Assert.Empty(Still());
        Look(pictures: 30);
        world.Cannon.Mesh!.Clear();
        Look(pictures: 1);
        Assert.Equal(tower, Still());

        // False sorts before true, so the tower comes first whatever the order of the batches.
        IEnumerable<Mesh> Still() => still.Still.Select(batch => batch.Mesh).OrderBy(mesh => mesh == world.Cannon.Mesh);

        void Look(int pictures, Action<int>? each = null)
        {
            for (int i = 0; i < pictures; i++)
            {
                each?.Invoke(i);
                still.Sort(world.Camera.Gather().Solids, view);
            }
        }
    }
}
