/*
 * Tests components that animate, shake, decorate or take touches, by running a set number of
 * frames of 0.02 s and looking at the state after them. Stage and Decoration put several
 * components together in Build, so their tests also cover how these work on each other. The frame
 * counts follow from the durations given to the components, so the two must be changed together.
 */
using Tumbrix.Core;

namespace Tumbrix.Tests;

public sealed class VisualsTests
{
    private sealed class Stage : Component, IDirectionControlsReceiver
    {
        public readonly List<string> Heard = [];
        public ContinuousImpulse Impulse = null!;
        public Timeline Quake = null!;

        /// <summary>
        /// The impulse shakes from the beginning, so that giving the old value back after the
        /// timeline differs from merely switching it off.
        /// </summary>
        protected override void Build(Builder b) =>
            b.With<DirectionControls>()
                .With(out Impulse, x => x.IsShaking = true)
                .Timeline(out Quake, 1, k => k.Track(new ImpulseTrack(Impulse, PostPlaybackState.Revert), "shake", 0.3f, 0.3f));

        public void OnTouchDown() => Heard.Add("down");

        public void OnDrag(Vector2 direction) => Heard.Add($"{direction.X:0} {direction.Y:0}");

        public void OnTouchUp() => Heard.Add("up");
    }

    [Theory]
    [InlineData(10, 40)]
    [InlineData(35, 35)]
    public void A_bounce_that_is_played_again_turns_round_only_on_its_way_back(int frames, int framesLeft)
    {
        using var run = Headless.Start();
        var bounce = run.Create(new Template<BounceScaleAnimation>(x => x.Duration = 1));
        bounce.Play();
        run.Frames(frames);
        // The bounce takes 50 frames. At frame 10 it is still growing and the second call changes
        // nothing, so 40 are left. At frame 35 it is on its way back and turns round to where it
        // had the same size, frame 15, so 35 are left.
        bounce.Play();
        // Three frames before the end it is still larger; two frames after it the scale must be
        // exactly 1.
        run.Frames(framesLeft - 3);
        Assert.True(bounce.Scale.X > 1);
        run.Frames(5);
        Assert.Equal(Vector3.One, bounce.Scale);
    }

    [Theory]
    [InlineData(false, 3, 3)]
    [InlineData(true, 1, 1.4f)]
    public void A_scale_animation_spares_an_axis_until_it_ends_and_a_looping_one_never_does(bool loop, float x, float y)
    {
        using var run = Headless.Start();
        var grown = run.Create<ScaleAnimation>(values: a =>
        {
            a.Curve = Curve.Lines((0, 1), (1, 3));
            // With 0 the curve's own length counts, here 1 s, so after 25 frames Y is 1 + 2 * 0.5
            // = 2. After 61 frames, 1.22 s, the animation that has ended gives 3 to both axes,
            // while the looping one is at 0.22 s with Y near 1.44 and X untouched.
            a.Duration = 0;
            a.IgnoreX = true;
            a.Loop = loop;
        });
        run.Frames(25);
        Assert.Equal(1, grown.Scale.X);
        Assert.Equal(2, grown.Scale.Y, 0.1f);
        run.Frames(36);
        Assert.Equal(x, grown.Scale.X);
        Assert.Equal(y, grown.Scale.Y, 0.1f);
    }

    [Fact]
    public void What_comes_and_goes_is_not_restarted_by_a_second_call_and_has_its_size_again_afterwards()
    {
        using var run = Headless.Start();
        var blink = run.Create<AppearDisappearTween>(values: a =>
        {
            a.Scale = new(2);
            a.Delay = 0.2f;
            a.DisableOnEnd = true;
        });
        blink.PlayAnimation(1);
        run.Frames(35);
        // A play is not over after 35 frames, so one begun anew here could not be over after 30
        // more.
        blink.PlayAnimation(1);
        Assert.Equal(1, blink.Scale.X, 0.05f);
        run.Frames(30);
        Assert.False(blink.Active);
        blink.Active = true;
        Assert.Equal(new(2), blink.Scale);
    }

    private sealed class Decoration : Component
    {
        public AwakerTarget Sleeper = null!;
        public SelfDestroy Spark = null!;

        /// <summary>
        /// The sleeper has its place in the circle as well, so the spark, as the second of two
        /// children, lies opposite at X -1.
        /// </summary>
        protected override void Build(Builder b) =>
            b.With<Awaker>()
                .With<PlaceChildrenInCircle>()
                .With<EarthSpinScript>(spin => spin.Speed = 45)
                .Child("Sleeper", c => c.Inactive().With(out Sleeper))
                .Use(out Spark);
    }

    [Fact]
    public void Decorations_act_without_being_called()
    {
        using var run = Headless.Start();
        var decoration = run.Create<Decoration>();
        Assert.True(decoration.Sleeper.WasAwoken);
        Assert.Equal(-1, decoration.Spark.LocalPosition.X, 0.01f);
        // The spark must outlive 0.9 s but not 2 s. In these 100 frames, 45 degrees a second make
        // 90.
        run.Frames(45);
        Assert.True(decoration.Spark.Alive);
        run.Frames(55);
        Assert.False(decoration.Spark.Alive);
        Assert.Equal(90, decoration.Euler.Y, 2f);
    }

    [Theory]
    [InlineData(1, 30)]
    [InlineData(0, 0)]
    public void A_fan_has_more_points_on_each_ring_and_none_without_a_step(float pointOffset, int points)
    {
        using var run = Headless.Start();
        var fan = run.Create<PointGeneratorCircle>(values: x => x.PointOffset = pointOffset);
        Assert.Equal(points, fan.Children.Count);
        // X being at least the size of Z keeps a point within 45 degrees of the X axis on either
        // side. An empty fan passes this too, so the count is checked first.
        Assert.All(fan.Children, point => Assert.True(point.LocalPosition.X >= MathF.Abs(point.LocalPosition.Z) - 0.01f));
    }

    [Fact]
    public void An_impulse_track_shakes_during_its_clip_and_leaves_things_as_it_found_them()
    {
        using var run = Headless.Start();
        var stage = run.Create<Stage>();
        stage.Quake.Play();
        // The clip lasts from 0.3 to 0.6 s. The frames add up to 10, 22, 40 and 60: 0.2 s is
        // before it, 0.44 s within, 0.8 s after it, and at 1.2 s the timeline of 1 s is over and
        // the first value is back.
        foreach (var (frames, isShaking) in new[] { (10, false), (12, true), (18, false), (20, true) })
        {
            run.Frames(frames);
            Assert.Equal(isShaking, stage.Impulse.IsShaking);
        }
    }

    [Fact]
    public void Shader_clips_blend_by_weight_and_say_nothing_while_they_weigh_little()
    {
        object[] clips = [new ShaderControlAsset(10), new ShaderControlAsset(20)];
        // Weights of 0.4 together give nothing. Weights of 0.6 and 0.4 give 10 * 0.6 + 20 * 0.4 =
        // 14.
        Assert.Null(ShaderControlAsset.Blend(clips, [0.3f, 0.1f]));
        Assert.Equal(14, ShaderControlAsset.Blend(clips, [0.6f, 0.4f])!.Value.FloatVal, 3);
    }

    [Fact]
    public void A_drag_arrives_in_hundredths_of_the_window()
    {
        using var run = Headless.Start();
        var stage = run.Create<Stage>();
        // The pointer goes 108 to the side and 384 along, which are 10 and 20 hundredths of a
        // window of 1080 by 1920. The frames between the steps let each be noticed before the
        // next.
        run.Press(new(108, 192));
        run.Frames();
        run.Move(new(216, 576));
        run.Frames();
        run.Release();
        run.Frames(2);
        Assert.Equal(["down", "10 20", "up"], stage.Heard);
    }
}
