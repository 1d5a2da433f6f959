/*
 * Checks the order in which components are created, enabled, started, updated, disabled and
 * destroyed, and how nodes carry the places of their parents over to their children. Witness
 * writes each hook with its Id to the static s_Seen, and Family builds two of them below itself.
 * Since the list is shared by the tests, those that use it clear it first, and Seen empties it
 * with each reading.
 */
namespace Tumbrix.Engine.Tests;

public class ObjectTests
{
    private static readonly List<string> s_Seen = [];

    private class Witness : Component
    {
        public string Id = "";
        /// <summary>
        /// Runs code from within OnCreate, so a test can change the tree while it is still waking
        /// up.
        /// </summary>
        public Action<Witness>? WhenCreated;

        protected override void OnCreate()
        {
            s_Seen.Add($"create {Id}");
            WhenCreated?.Invoke(this);
        }

        protected override void OnEnable() => s_Seen.Add($"enable {Id}");

        protected override void OnStart() => s_Seen.Add($"start {Id}");

        protected override void OnUpdate() => s_Seen.Add($"update {Id}");

        protected override void OnDisable() => s_Seen.Add($"disable {Id}");

        protected override void OnDestroy() => s_Seen.Add($"destroy {Id}");
    }

    private sealed class Family : Witness
    {
        public Witness Left = null!;

        protected override void Build(Builder b) => b.Use(out Left, w => w.Id = "left").Use<Witness>(w => w.Id = "right");
    }

    private static string Seen()
    {
        string all = string.Join(", ", s_Seen);
        s_Seen.Clear();
        return all;
    }

    [Fact]
    public void TreeLivesFromParentsToChildren()
    {
        s_Seen.Clear();
        using var run = Headless.Start();
        // The values are set before OnCreate runs, or the first entry would lack its Id.
        var family = run.Create<Family>(values: f => f.Id = "top");
        Assert.Equal("Left", family.Left.Name);
        Assert.Equal("create top, create left, create right, enable top, enable left, enable right", Seen());
        run.Frames();
        Assert.Equal("start top, start left, start right, update top, update left, update right", Seen());
        family.Left.Active = false;
        run.Frames();
        Assert.Equal("disable left, update top, update right", Seen());
        family.Destroy();
        // Destroy takes effect in two steps: the tree counts as dead at once, but its hooks wait
        // for the next frame. Left is already disabled and is not told so twice.
        Assert.False(family.Left.Alive);
        Assert.Equal("", Seen());
        run.Frames();
        Assert.Equal("disable top, disable right, destroy top, destroy left, destroy right", Seen());
    }

    [Fact]
    public void WhatIsBornOrDiesInsideAHookDisturbsNobody()
    {
        s_Seen.Clear();
        using var run = Headless.Start();
        // The parent switches one child off while the tree wakes up, and makes another.
        run.Create<Family>(values: f =>
        {
            f.Id = "top";
            f.WhenCreated = _ =>
            {
                f.Left.Active = false;
                f.Scene!.Instantiator.Create<Witness>(f, w => w.Id = "late");
            };
        });
        // Left was switched off before its turn came, so it is not created. The newcomer is
        // created and enabled at once, even before its parent is enabled.
        Assert.Equal("create top, create late, enable late, create right, enable top, enable right", Seen());
        run.Frames();
        // Here starts follow the order of enabling, updates the order of creation.
        Assert.Equal("start late, start top, start right, update top, update late, update right", Seen());
    }

    [Fact]
    public void PlacesFollowTheParents()
    {
        using var run = Headless.Start();
        var top = run.Create<Witness>();
        var child = new Node("Child", top) { LocalPosition = new(0, 0, 2) };
        top.LocalPosition = new(1, 0, 0);
        top.Rotation = Euler.Yaw(90);
        // A yaw of 90 turns Z towards X, so the child's 2 along Z is added to the parent's 1 on X.
        Near(new(3, 0, 0), child.Position);
        Near(new(1, 0, 0), child.Forward);
        top.Scale = new(2);
        Near(new(5, 0, 0), child.Position);
        child.Position = new(1, 0, 4);
        // The world offset of 4 along Z lies along the parent's negative X, and its scale of 2
        // halves it.
        Near(new(-2, 0, 0), child.LocalPosition);
        top.Scale = Vector3.Zero;
        // The place within the parent must be found without undoing its scale, which is zero here.
        Near(new(-2, 0, 0), child.PlaceIn(top));
        child.SetParent(null, keepWorld: true);
        // In a parent of scale zero, the child's world place is the parent's own.
        Near(new(1, 0, 0), child.Position);
        Near(new(10, 350, 20), Euler.FromRotation(Euler.ToRotation(new(10, 350, 20))));

        static void Near(Vector3 expected, Vector3 found) => Assert.True((expected - found).Length() < 0.001f, $"{expected} expected, {found} found");
    }
}
