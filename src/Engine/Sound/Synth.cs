/*
 * Both Render methods make an empty buffer of mono samples and let Add mix every strike into it,
 * so tones may overlap. The first places whole tones in time, with their repeats, melodies and
 * chords; the second plays one tone at several pitches, all from the first sample. The random
 * numbers and the noise start from fixed values, and nothing is kept between calls.
 */
namespace Tumbrix.Engine;

/// <summary>Turns tones into samples. The same tones always give the same samples.</summary>
public static class Synth
{
    public const int Rate = 44100;

    // Long enough to hear no click, short enough to hear no fade.
    private const float Release = 0.006f;

    public static float[] Render(IReadOnlyList<Tone> tones)
    {
        float end = 0;
        foreach (var tone in tones)
            end = MathF.Max(end, (tone.At + tone.Over + tone.Length) / 1000);
        // Without tones this still gives 265 silent samples, never an empty array.
        var samples = new float[(int)((end + Release) * Rate) + 1];
        var chance = new Random(1);
        foreach (var tone in tones)
        {
            string[] notes = tone.Notes.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            int times = notes.Length > 0 ? notes.Length : tone.Times;
            for (int i = 0; i < times; i++)
            {
                // A spread of 5 gives pitches from 0.95 to 1.05. The order of the draws is part of
                // the sound: one more or less changes all that follow.
                float uneven = tone.Spread > 0 ? chance.NextSingle() : 0,
                    pitch = 1 + tone.Spread / 100 * (chance.NextSingle() * 2 - 1);
                // Three strikes over 300 ms come at 0, 100 and 200; uneven ones move only within
                // their own 100 ms, so they keep their order.
                int at = (int)((tone.At + tone.Over * (i + uneven) / times) / 1000 * Rate);
                if (notes.Length == 0)
                    Add(samples, tone, at, pitch, 1 - 0.6f * i / times);
                else if (notes[i] != ".")
                    foreach (string note in notes[i].Split('+'))
                        Add(samples, tone, at, pitch * Notes.Pitch(Notes.Find(note)), 1);
            }
        }
        return samples;
    }

    /// <summary>A tone at other pitches, as an instrument plays it.</summary>
    public static float[] Render(Tone tone, ReadOnlySpan<float> pitches)
    {
        var samples = new float[(int)(tone.Length / 1000 * Rate) + 1];
        foreach (float pitch in pitches)
            Add(samples, tone, 0, pitch, 1);
        return samples;
    }

    private static void Add(Span<float> samples, Tone tone, int first, float pitch, float gain)
    {
        float attack = tone.Attack / 1000,
            hold = attack + tone.Hold / 1000,
            decay = MathF.Max(tone.Decay / 1000, 0.001f);
        int count = Math.Min((int)((hold + decay) * Rate), samples.Length - first);
        // Pitches are heard as ratios: so is the slide.
        double step = tone.From * pitch / Rate,
            slide = Math.Pow(tone.To / tone.From, 1 / (decay * Rate)),
            phase = 0;
        // A higher pitch raises the cutoff with it, a lower one leaves it. The cap keeps it below
        // half the sample rate.
        float smooth = 1 - MathF.Exp(-MathF.Tau * MathF.Min(tone.LowPass * MathF.Max(pitch, 1), Rate * 0.45f) / Rate),
            low = 0;
        float fade = MathF.Exp(-4 / (decay * Rate)),
            loud = tone.Gain * gain;
        // Must not be 0, for shifts and xors would then give 0 for ever.
        uint noise = 2463534242;
        for (int i = 0; i < count; i++)
        {
            float time = i / (float)Rate;
            float value = Shape(tone.Wave, phase, time);
            if (tone.Bell > 0)
                value = (value + tone.Bell * MathF.Exp(-time * 12) * Sine(phase * 2)) / (1 + tone.Bell);
            if (tone.Noise > 0 || tone.Knock > 0)
            {
                noise ^= noise << 13;
                noise ^= noise >> 17;
                noise ^= noise << 5;
                float hiss = noise / 2147483648f - 1;
                value += (hiss - value) * tone.Noise + hiss * tone.Knock * MathF.Exp(-time * 350);
            }
            low += (value - low) * smooth;
            // Counted back from the last sample written, so a tone that the buffer cuts short also
            // ends without a click. The decay alone would stop at e^-4, about 2% of the loudness.
            float rise = time < attack ? time / attack : 1,
                rest = (count - i) / (Release * Rate);
            samples[first + i] += low * loud * rise * MathF.Min(rest, 1);
            // Not wrapped at whole cycles: the overtone at 6.27 times the phase would jump there.
            phase += step;
            if (time < hold)
                continue;
            loud *= fade;
            step *= slide;
        }
    }

    private static float Shape(Wave wave, double phase, float time) =>
        wave switch
        {
            Wave.Sine => Sine(phase),
            Wave.Triangle => 1 - 4 * MathF.Abs((float)(phase % 1) - 0.5f),
            Wave.Square => phase % 1 < 0.5 ? 0.7f : -0.7f,
            Wave.Saw => (2 * (float)(phase % 1) - 1) * 0.8f,
            Wave.Wood => Sine(phase) + 0.3f * MathF.Exp(-time * 28) * Sine(phase * 4) + 0.14f * MathF.Exp(-time * 90) * Sine(phase * 10),
            _ => Sine(phase) + 0.12f * MathF.Exp(-time * 7) * Sine(phase * 2) + 0.2f * MathF.Exp(-time * 45) * Sine(phase * 6.27),
        };

    /// <summary>
    /// The whole cycles go while the phase is still a double, since a float would lose precision as
    /// it grows.
    /// </summary>
    private static float Sine(double phase) => MathF.Sin((float)(phase % 1) * MathF.Tau);
}
