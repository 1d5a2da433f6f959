using Tumbrix.Core;

namespace Tumbrix.Tests;

public sealed class VisualsTests
{
    private sealed class Stage : Component, IDirectionControlsReceiver
    {
        public readonly List<string> Heard = [];
        public ContinuousImpulse Impulse = null!;
        public Timeline Quake = null!;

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
        bounce.Play();
        run.Frames(framesLeft - 3);
        Assert.True(bounce.Scale.X > 1);
        run.Frames(5);
        Assert.Equal(Vector3.One, bounce.Scale);
    }

    [Fact]
    public void An_impulse_track_shakes_during_its_clip_and_leaves_things_as_it_found_them()
    {
        using var run = Headless.Start();
        var stage = run.Create<Stage>();
        stage.Quake.Play();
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
        Assert.Null(ShaderControlAsset.Blend(clips, [0.3f, 0.1f]));
        Assert.Equal(14, ShaderControlAsset.Blend(clips, [0.6f, 0.4f])!.Value.FloatVal, 3);
    }

    [Fact]
    public void A_drag_arrives_in_hundredths_of_the_window()
    {
        using var run = Headless.Start();
        var stage = run.Create<Stage>();
        run.Press(new(108, 192));
        run.Frames();
        run.Move(new(216, 576));
        run.Frames();
        run.Release();
        run.Frames(2);
        Assert.Equal(["down", "10 20", "up"], stage.Heard);
    }
}
