using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>What is heard when an event is posted: tones, a sample, or the layers of a piece of music.</summary>
public sealed class SoundEvent
{
    public List<Tone> Tones = [];

    /// <summary>A wav, ogg or mp3 file in the content folder.</summary>
    public string? Sample;

    public List<MusicLayer> Layers = [];

    internal const int BeatsPerChord = 4;

    /// <summary>The chords that the layers play, as "C" or "Am", one for each bar of four beats; after the last they begin again.</summary>
    public List<string> Chords = ["C"];

    /// <summary>The layers' tempo in beats a minute, and by how much of a beat the second half of each beat comes late.</summary>
    public float Tempo = 110,
        Swing;

    public bool Loop;

    public float Volume = 1;

    /// <summary>In percent: no two hits sound quite the same.</summary>
    public float PitchSpread;

    /// <summary>At once; then the oldest stops.</summary>
    public int MostVoices = 4;

    /// <summary>Milliseconds, more or less, until it can be heard again: of a thousand hits a few are enough.</summary>
    public float Gap = 30;

    /// <summary>Each one soon after the last is a step higher on the scale; then they go on as a little tune.</summary>
    public bool Climbs;

    /// <summary>Those soon after the last wait for the music's next such part of a beat; 0 waits for nothing.</summary>
    public float Grid;

    /// <summary>For so many seconds the music steps back, and so do sounds of which there may be several at once.</summary>
    public float Hushes;

    /// <summary>Meanwhile the music runs down like a toy whose spring is spent.</summary>
    public bool Slows;

    /// <summary>Ends this other event of the same emitter.</summary>
    public string? Stops;

    /// <summary>Parameters that act on the volume, each with its curve from 0 to 100.</summary>
    public Dictionary<string, Curve> Follows = [];

    private float[]? m_Samples;

    internal SoundBank? Bank { get; set; }

    public bool IsMusic => Layers.Count > 0;

    /// <summary>It is heard once, and ends by itself.</summary>
    internal bool IsShort => !Loop && !IsMusic && (Tones.Count > 0 || Sample is not null);

    /// <summary>Made once; any thread may ask.</summary>
    internal float[] Samples => m_Samples ??= Sample is null ? Synth.Render(Tones) : Read(Content.PathOf(Sample));

    private static unsafe float[] Read(string path)
    {
        // The library itself would not find every path on Windows.
        var wave = Raylib.LoadWaveFromMemory(Path.GetExtension(path), File.Exists(path) ? File.ReadAllBytes(path) : []);
        if (wave.SampleCount == 0)
        {
            Log.Error($"{path} can't be read as a sound.");
            return new float[1];
        }
        Raylib.WaveFormat(ref wave, Synth.Rate, 32, 1);
        var samples = new Span<float>(wave.Data, (int)wave.SampleCount).ToArray();
        Raylib.UnloadWave(wave);
        return samples;
    }
}
