/*
 * Checks what outlives a change of scenes and in what order things end when scenes close. Counter
 * counts its updates and its destruction, and Heir notes whether another scene's component was
 * still undestroyed when its own scene closed.
 */
namespace Tumbrix.Engine.Tests;

public class KeepTests
{
    private sealed class Counter : Component
    {
        public int Frames,
            Ends;

        protected override void OnUpdate() => Frames++;

        protected override void OnDestroy() => Ends++;
    }

    [Fact]
    public void A_kept_node_lives_on_when_all_scenes_are_replaced()
    {
        using var run = Headless.Start();
        Scenes.DefineProcess();
        Counter kept = null!,
            other = null!;
        Scenes.Define(0, "First", build: b => b.Child("Box", c => c.Use(out kept)).Use(out other));
        Scenes.Define(1, "Second");
        Scenes.Load(0);
        run.Frames();
        kept.Keep();
        Scenes.LoadAlone(1);
        run.Frames(2);
        // One frame before the change and two after it make 3, so the kept counter missed none,
        // while the other one was destroyed once.
        Assert.Equal((3, 0, 1), (kept.Frames, kept.Ends, other.Ends));
        Assert.Equal("Box", kept.Parent!.Name);
    }

    private sealed class Heir : Component
    {
        public Counter Other = null!;
        public bool HasFoundOther;

        /// <summary>
        /// Stays false if this is never called, so the test also fails then.
        /// </summary>
        protected override void OnSceneClosing() => HasFoundOther = Other.Ends == 0;
    }

    [Fact]
    public void Who_closes_with_other_scenes_can_still_reach_them()
    {
        Heir heir = null!;
        // Leaving this block disposes the run, which closes the scenes; the result can only be
        // read afterwards.
        using (var run = Headless.Start())
        {
            Scenes.DefineProcess();
            Scenes.Define(0, "Menu", build: b => b.Use(out heir));
            Scenes.Define(1, "Level", parent: 0, build: b => b.Use(out heir.Other));
            // Has to come before scene 1, whose build writes into the heir made here.
            Scenes.Load(0);
            Scenes.Load(1);
            run.Frames();
        }
        Assert.True(heir.HasFoundOther);
    }
}
