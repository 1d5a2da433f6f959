namespace Tumbrix.Engine.Tests;

public class MixerTests
{
    private sealed class Engine : Component;

    private static readonly Curve s_Volume = Curve.Lines((0, 0), (100, 1));

    private static SoundBank Bank()
    {
        Tone Hum(float pitch) => new() { From = pitch, To = pitch, Decay = 2000, Gain = 0.2f };
        MusicLayer Layer(string state, float pitch) => new() { Notes = "x . x .", Tone = Hum(pitch), States = { ["music"] = [state] } };
        return new()
        {
            Parameters = { ["SoundVolume"] = 100 },
            Follows = { ["SoundVolume"] = s_Volume },
            States = { ["music"] = ["calm", "boss"] },
            Events =
            {
                ["hit"] = new() { Tones = [new() { From = 440, To = 440, Decay = 100 }], MostVoices = 2 },
                ["motor"] = new() { Tones = [Hum(100)], Loop = true },
                ["start"] = new() { Layers = [Layer("calm", 200), Layer("boss", 1000)], Loop = true },
                ["end"] = new() { Stops = "start" },
            },
        };
    }

    /// <summary>Plays on, frame by frame, and tells how loud the last tenth of a second was.</summary>
    private static float Hear(Headless run, Mixer mixer, float seconds = 0.1f)
    {
        var buffer = new float[Synth.Rate / 50 * 2];
        float loudest = 0;
        for (int i = 0, frames = (int)MathF.Round(seconds * 50); i < frames; i++)
        {
            run.Frames();
            mixer.Update();
            mixer.Mix(buffer);
            if (i >= frames - 5) foreach (float value in buffer) loudest = MathF.Max(loudest, MathF.Abs(value));
        }
        return loudest;
    }

    [Fact]
    public void SoundsEndByThemselvesAndStaySmallInNumber()
    {
        using var run = Headless.Start();
        var mixer = new Mixer([Bank()]);
        Voice first = mixer.Post("hit"), second = mixer.Post("hit"), third = mixer.Post("hit");
        Assert.False(first.IsPlaying && second.IsPlaying && third.IsPlaying);
        Assert.True(Hear(run, mixer) > 0.1f);
        Assert.Equal(0, Hear(run, mixer, 0.3f));
        Assert.False(third.IsPlaying);
        Assert.False(mixer.Post("").IsPlaying);

        mixer.Set("SoundVolume", 0);
        mixer.Post("hit");
        Assert.Equal((0f, 0f), (Hear(run, mixer), mixer.Get("SoundVolume")));
    }

    [Fact]
    public void LoopsEndWithTheirEmitter()
    {
        using var run = Headless.Start();
        var mixer = new Mixer([Bank()]);
        var engine = run.Create<Engine>();
        var voice = mixer.Post("motor", engine);
        Assert.True(Hear(run, mixer, 5) > 0.01f && voice.IsPlaying);
        engine.Destroy();
        Assert.Equal(0, Hear(run, mixer, 0.5f));
        Assert.False(voice.IsPlaying);
    }

    [Fact]
    public void StatesFadeOneLayerIntoTheOther()
    {
        using var run = Headless.Start();
        var mixer = new Mixer([Bank()]);
        var music = mixer.Post("start");
        Assert.True(SpinWait.SpinUntil(() => Hear(run, mixer, 1.2f) > 0.05f, 10_000));
        Assert.InRange(Pitch(), 150, 250);
        mixer.State("music", "boss");
        Hear(run, mixer, 1.2f);
        Assert.InRange(Pitch(), 900, 1100);
        mixer.Post("end");
        Assert.Equal(0, Hear(run, mixer, 1.2f));
        Assert.False(music.IsPlaying);

        float Pitch()
        {
            var buffer = new float[Synth.Rate / 5 * 2];
            mixer.Mix(buffer);
            int rises = 0;
            for (int i = 2; i < buffer.Length; i += 2) if (buffer[i - 2] < 0 && buffer[i] >= 0) rises++;
            return rises * 5;
        }
    }
}
