/*
 * Checks how CameraManager moves the view between the base and a special offer, and how it counts
 * requests for an effect on the camera. World supplies the real camera and View a virtual one that
 * it can follow. Frames have to run after a transition before the main camera's position tells
 * which view has won.
 */
using Tumbrix.Core;

namespace Tumbrix.Tests;

public sealed class CameraManagerTests
{
    private sealed class View : Component
    {
        private VirtualCamera m_Camera = null!;
        public VirtualCamera Camera => m_Camera;

        protected override void Build(Builder b) => b.VirtualCamera(out m_Camera);
    }

    private sealed class World : Component
    {
        protected override void Build(Builder b) => b.Camera();
    }

    [Fact]
    public void A_guest_looks_at_the_world_until_the_base_is_asked_for_again()
    {
        using var run = Headless.Start();
        var home = run.Create<World>();
        // This view stays enabled at the origin and stands for the base, so X is 0 there and 9 at
        // the offer.
        run.Create<View>();
        var offer = run.Create<View>().Camera;
        offer.Enabled = false;
        offer.Position = new(9, 0, 0);
        var cameras = new CameraManager(home.Scene!.Instantiator) { CannonSpecialOfferCamera = offer };
        var seen = new List<string>();

        // The callback notes that the offer's camera is still off, so it runs before the switch.
        // That order lets a callback ask for another view and have the last word.
        cameras.TransitionToCannonSpecialOfferCamera(() => seen.Add($"offer {offer.Enabled}"));
        run.Frames(2);
        Assert.Equal(9, Camera.Main!.Position.X);
        // What the callback asks for wins.
        cameras.TransitionToCannonSpecialOfferCamera(() => cameras.TransitionToDiorama(() => seen.Add("base")));
        run.Frames(2);
        Assert.Equal(0, Camera.Main.Position.X);
        Assert.Equal(["offer False", "base"], seen);

        // The exception reaches the caller, and the manager must still obey the next transition.
        Assert.Throws<InvalidOperationException>(() =>
            cameras.TransitionToCannonSpecialOfferCamera(() => throw new InvalidOperationException("meant to fail"))
        );
        cameras.TransitionToDiorama();
        Assert.False(offer.Enabled);
    }

    /// <summary>
    /// A short effect whose two timelines, of 0.1 seconds each, let it grow from nothing and shrink
    /// away again.
    /// </summary>
    private sealed class Rim : EffectController
    {
        protected override void Build(Builder b) =>
            b.Timeline(out m_Coming, 0.1f, k => k.ScaleTo(1, from: 0)).Timeline(out m_Going, 0.1f, k => k.ScaleTo(0));
    }

    [Fact]
    public void An_effect_stays_until_the_last_who_asked_for_it_has_done()
    {
        using var run = Headless.Start();
        var world = run.Create<World>();
        var cameras = new CameraManager(world.Scene!.Instantiator);
        var template = new Template<Rim>();
        cameras.ShowEffect(template);
        cameras.ShowEffect(template);
        // Two requests share one effect and one of them is withdrawn, so exactly one must remain.
        // The second withdrawal removes it, after some frames for its way out.
        cameras.HideEffect(template);
        run.Frames(20);
        Assert.Single(Camera.Main!.AllBelow(new List<Rim>()));
        cameras.HideEffect(template);
        run.Frames(20);
        Assert.Null(Camera.Main.Below<Rim>());
    }
}
