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
        foreach (var tone in tones) end = MathF.Max(end, (tone.At + tone.Attack + tone.Decay) / 1000);
        var samples = new float[(int)((end + Release) * Rate) + 1];
        foreach (var tone in tones) Add(samples, tone, (int)(tone.At / 1000 * Rate));
        return samples;
    }

    /// <summary>Adds a tone from a place on. In a loop the end of a late one rings on at the beginning.</summary>
    public static void Add(Span<float> samples, Tone tone, int first, float pitch = 1, float gain = 1, bool wraps = false)
    {
        float attack = tone.Attack / 1000, decay = MathF.Max(tone.Decay / 1000, 0.001f);
        int count = (int)((attack + decay) * Rate);
        if (!wraps) count = Math.Min(count, samples.Length - first);
        // Pitches are heard as ratios: so is the slide.
        double step = tone.From * pitch / Rate, slide = Math.Pow(tone.To / tone.From, 1 / (decay * Rate)), phase = 0;
        float smooth = 1 - MathF.Exp(-MathF.Tau * MathF.Min(tone.LowPass * MathF.Max(pitch, 1), Rate * 0.45f) / Rate), low = 0;
        float fade = MathF.Exp(-4 / (decay * Rate)), loud = tone.Gain * gain;
        uint noise = 2463534242;
        for (int i = 0; i < count; i++)
        {
            float time = i / (float)Rate;
            float value = Shape(tone.Wave, (float)phase);
            if (tone.Bell > 0) value = (value + tone.Bell * MathF.Exp(-time * 12) * MathF.Sin((float)(phase * 2 % 1) * MathF.Tau)) / (1 + tone.Bell);
            if (tone.Noise > 0)
            {
                noise ^= noise << 13; noise ^= noise >> 17; noise ^= noise << 5;
                value += (noise / 2147483648f - 1 - value) * tone.Noise;
            }
            low += (value - low) * smooth;
            float rise = time < attack ? time / attack : 1, rest = (count - i) / (Release * Rate);
            int place = first + i;
            samples[wraps ? place % samples.Length : place] += low * loud * rise * MathF.Min(rest, 1);
            phase += step;
            phase -= Math.Floor(phase);
            if (time < attack) continue;
            loud *= fade;
            step *= slide;
        }
    }

    private static float Shape(Wave wave, float phase) => wave switch
    {
        Wave.Sine => MathF.Sin(phase * MathF.Tau),
        Wave.Triangle => 1 - 4 * MathF.Abs(phase - 0.5f),
        Wave.Square => phase < 0.5f ? 0.7f : -0.7f,
        _ => (2 * phase - 1) * 0.8f,
    };
}
