/*
 * Measures what a Mixer puts out: the tests post events of a small bank, then judge loudness with
 * Hear and frequency with Pitch. Hear moves the game on by one frame for each piece it mixes, in
 * the order Frames, Update, Mix; Pitch mixes alone, so no frame passes meanwhile. Bank() builds a
 * new bank on each call, so a test may add events without touching the others. Buffers hold two
 * values per moment, one for each channel.
 */
namespace Tumbrix.Engine.Tests;

public class MixerTests
{
    private sealed class Engine : Component;

    /// <summary>Below it nobody hears the room's last echo.</summary>
    private const float Silence = 0.001f;

    /// <summary>
    /// A setting from 0 to 100 becomes a factor from 0 to 1.
    /// </summary>
    private static readonly Curve s_Volume = Curve.Lines((0, 0), (100, 1));

    private static SoundBank Bank()
    {
        Tone Hum(float pitch) =>
            new()
            {
                From = pitch,
                To = pitch,
                Decay = 2000,
                Gain = 0.2f,
            };
        // Each layer is tied to one state of "music" and has its own pitch, so the pitch heard
        // tells which one is on.
        MusicLayer Layer(string state, float pitch) =>
            new()
            {
                Lines = ["x . x ."],
                Tone = Hum(pitch),
                States = { ["music"] = [state] },
            };
        return new()
        {
            Parameters = { ["SoundVolume"] = 100 },
            Follows = { ["SoundVolume"] = s_Volume },
            States = { ["music"] = ["calm", "boss"] },
            Events =
            {
                ["hit"] = new()
                {
                    Tones =
                    [
                        new()
                        {
                            From = 440,
                            To = 440,
                            Decay = 100,
                        },
                    ],
                    MostVoices = 2,
                    Gap = 0,
                },
                ["blast"] = new()
                {
                    Tones =
                    [
                        new()
                        {
                            From = 100,
                            To = 100,
                            Decay = 500,
                            Gain = 1,
                        },
                    ],
                    MostVoices = 100,
                    Gap = 50,
                },
                ["gate"] = new() { Tones = [new() { Notes = "e4", Decay = 100 }], Climbs = true },
                ["motor"] = new() { Tones = [Hum(100)], Loop = true },
                ["motorEnd"] = new() { Tones = [new() { Decay = 10 }], Stops = "motor" },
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
            // Only the last five frames count, which is 0.1 s; of one second those are frames 45
            // to 49. With five frames or fewer, all of them count.
            if (i >= frames - 5)
                foreach (float value in buffer)
                    loudest = MathF.Max(loudest, MathF.Abs(value));
        }
        return loudest;
    }

    /// <summary>Plays on, and tells how often a second it swings.</summary>
    private static float Pitch(Mixer mixer, float seconds)
    {
        var buffer = new float[(int)(Synth.Rate * seconds) * 2];
        mixer.Mix(buffer);
        var rises = new List<float>();
        // Collects the moments at which the first channel rises through zero, placed between two
        // samples by a straight line: from -1 at sample 4 to 3 at sample 5 gives 5 - 3/4 = 4.25.
        for (int i = 2; i < buffer.Length; i += 2)
            if (buffer[i - 2] < 0 && buffer[i] >= 0)
                rises.Add(i / 2 - buffer[i] / (buffer[i] - buffer[i - 2]));
        // The rises enclose one swing fewer than there are rises. At least two are needed: with
        // none the indexing throws, with one the result is NaN.
        return (rises.Count - 1) * Synth.Rate / (rises[^1] - rises[0]);
    }

    [Fact]
    public void SoundsEndByThemselvesAndStaySmallInNumber()
    {
        using var run = Headless.Start();
        var mixer = new Mixer([Bank()]);
        Voice first = mixer.Post("hit"),
            second = mixer.Post("hit"),
            third = mixer.Post("hit");
        // The event allows two voices; which of the three gives way is left open.
        Assert.False(first.IsPlaying && second.IsPlaying && third.IsPlaying);
        Assert.True(Hear(run, mixer) > 0.1f);
        Assert.True(Hear(run, mixer, 1) < Silence);
        Assert.False(third.IsPlaying);
        Assert.False(mixer.Post("").IsPlaying);

        mixer.Set("SoundVolume", 0);
        mixer.Post("hit");
        Assert.True(Hear(run, mixer) < Silence);
        Assert.Equal(0, mixer.Get("SoundVolume"));
    }

    [Fact]
    public void AThousandAtOnceStayBelowTheCeiling()
    {
        using var run = Headless.Start();
        var mixer = new Mixer([Bank()]);
        int heard = 0;
        for (int frame = 0; frame < 50; frame++)
        {
            for (int i = 0; i < 1000; i++)
                if (mixer.Post("blast").IsPlaying)
                    heard++;
            // The lower bound makes sure that the ceiling is not kept by mere silence.
            Assert.InRange(Hear(run, mixer, 0.02f), 0.01f, 0.95f);
        }
        // The 50 frames make one second. A gap of 50 ms lets no more than about 20 through, far
        // fewer than MostVoices would.
        Assert.InRange(heard, 10, 30);
    }

    [Fact]
    public void AFightIsHeardWithoutGarbage()
    {
        using var run = Headless.Start();
        var mixer = new Mixer([Bank()]);
        var buffer = new float[Synth.Rate / 50 * 2];
        long garbage = 0;
        for (int frame = 0; frame < 200; frame++)
        {
            run.Frames();
            long before = GC.GetAllocatedBytesForCurrentThread();
            // At first there are more than ever after.
            for (int i = frame < 50 ? 3 : 1; i > 0; i--)
                mixer.Post("hit");
            mixer.Update();
            mixer.Mix(buffer);
            // The first 100 frames are not counted, so what is set up once may allocate there.
            if (frame >= 100)
                garbage += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.Equal(0, garbage);
        // No garbage would prove little if nothing had been played.
        Assert.True(buffer.Max() > 0.05f);
    }

    [Fact]
    public void SmallSoundsStepBackForAGreatOne()
    {
        using var run = Headless.Start();
        var bank = Bank();
        // It has no sound of its own, so what is heard afterwards is the hit alone, hushed.
        bank.Events["fanfare"] = new() { Tones = [new() { Gain = 0 }], Hushes = 1 };
        var mixer = new Mixer([bank]);
        mixer.Post("fanfare");
        mixer.Post("hit");
        float hushed = Hear(run, mixer);
        // One second lets both the first hit and the hush pass.
        Hear(run, mixer, 1);
        mixer.Post("hit");
        Assert.InRange(hushed / Hear(run, mixer), 0.4f, 0.7f);
    }

    [Fact]
    public void GatesOneAfterTheOtherClimbTheScale()
    {
        using var run = Headless.Start();
        var mixer = new Mixer([Bank()]);
        var heard = new int[30];
        for (int i = 0; i < heard.Length; i++)
        {
            mixer.Post("gate");
            Hear(run, mixer, 0.02f);
            // The e4 of the event has 329.63 Hz. Twelve times the binary logarithm of the ratio
            // gives semitones above it, so 659.26 Hz counts as 12.
            heard[i] = (int)MathF.Round(12 * MathF.Log2(Pitch(mixer, 0.05f) / 329.63f));
            // This lets the note fade, so that the next Pitch hears just one, yet is short enough
            // for the climb to go on.
            Hear(run, mixer, 0.3f);
        }
        Assert.Equal([0, 3, 5, 8, 10, 12, 15], heard[..7]);
        // From e on, these are the notes of C major pentatonic.
        Assert.All(heard, height => Assert.True(height % 12 is 0 or 3 or 5 or 8 or 10));
    }

    [Fact]
    public void LoopsRestWhileTimeStandsStillAndEndWithTheirEmitter()
    {
        using var run = Headless.Start();
        var mixer = new Mixer([Bank()]);
        var engine = run.Create<Engine>();
        var voice = mixer.Post("motor", engine);
        Assert.True(Hear(run, mixer, 5) > 0.01f && voice.IsPlaying);
        // Standing time silences the loop without ending it: it is heard again within half a
        // second once time goes on.
        Time.Scale = 0;
        Hear(run, mixer, 1);
        Assert.True(Hear(run, mixer, 1) < Silence);
        Time.Scale = 1;
        Assert.True(Hear(run, mixer, 0.5f) > 0.01f);
        engine.Destroy();
        Assert.True(Hear(run, mixer, 1) < Silence);
        Assert.False(voice.IsPlaying);
    }

    [Fact]
    public void HoweverSoonALoopIsStoppedAgainItEnds()
    {
        using var run = Headless.Start();
        var mixer = new Mixer([Bank()]);
        for (int i = 0; i < 2; i++)
        {
            mixer.Post("motor");
            // The stop comes before anything is updated or mixed, and the loop must not sound on
            // after it.
            mixer.Post("motorEnd");
        }
        Assert.True(Hear(run, mixer, 2) < Silence);
    }

    [Fact]
    public void StatesFadeOneLayerIntoTheOther()
    {
        using var run = Headless.Start();
        var mixer = new Mixer([Bank()]);
        var music = mixer.Post("start");
        // The music need not sound at once, so this plays on until it does, for about ten seconds
        // of real time at most.
        Assert.True(SpinWait.SpinUntil(() => Hear(run, mixer, 1.2f) > 0.05f, 10_000));
        Assert.InRange(Pitch(mixer, 0.2f), 150, 250);
        mixer.State("music", "boss");
        // This leaves time for the fade, so that the next reading finds the 1000 Hz of the boss
        // layer alone.
        Hear(run, mixer, 1.2f);
        Assert.InRange(Pitch(mixer, 0.2f), 900, 1100);
        mixer.Post("end");
        Assert.True(Hear(run, mixer, 2) < Silence);
        Assert.False(music.IsPlaying);
    }

    [Fact]
    public void TheMusicStepsBackWithoutACrackle()
    {
        using var run = Headless.Start();
        var bank = Bank();
        bank.Events["fanfare"] = new() { Tones = [new() { Gain = 0 }], Hushes = 1 };
        var mixer = new Mixer([bank]);
        mixer.Post("start");
        Assert.True(SpinWait.SpinUntil(() => Hear(run, mixer, 1.2f) > 0.05f, 10_000));
        mixer.Post("fanfare");
        var buffer = new float[Synth.Rate / 5 * 2];
        mixer.Update();
        // Ten pieces follow a single Update, so the hush has to be smoothed within the mixing
        // itself.
        for (int i = 0; i < buffer.Length; i += Synth.Rate / 50 * 2)
            mixer.Mix(buffer.AsSpan(i, Synth.Rate / 50 * 2));
        // A sudden step in loudness would show as a leap between neighbouring samples of one
        // channel; the slow swing of the 200 Hz hum stays within 0.01.
        Assert.InRange(Enumerable.Range(1, buffer.Length / 2 - 1).Max(i => MathF.Abs(buffer[i * 2] - buffer[i * 2 - 2])), 0, 0.01f);
    }
}
