using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>What is heard when an event is posted: tones, a sample, or the layers of a piece of music.</summary>
public sealed class SoundEvent
{
    public List<Tone> Tones = [];

    /// <summary>A wav, ogg or mp3 file in the content folder.</summary>
    public string? Sample;

    public List<MusicLayer> Layers = [];

    /// <summary>Of the layers, in beats a minute.</summary>
    public float Tempo = 110;

    public bool Loop;

    public float Volume = 1;

    /// <summary>In percent: no two hits sound quite the same.</summary>
    public float PitchSpread;

    /// <summary>At once; then the oldest stops.</summary>
    public int MostVoices = 4;

    /// <summary>Each one soon after the last is a step higher on the scale.</summary>
    public bool Climbs;

    /// <summary>For so many seconds the music steps back.</summary>
    public float Hushes;

    /// <summary>Ends this other event.</summary>
    public string? Stops;

    /// <summary>Parameters that act on the volume, each with its curve from 0 to 100.</summary>
    public Dictionary<string, Curve> Follows = [];

    private float[]? m_Samples;
    private float[][]? m_Layers;

    internal SoundBank? Bank { get; set; }

    public bool IsMusic => Layers.Count > 0;

    /// <summary>Made once; any thread may ask.</summary>
    internal float[] Samples => m_Samples ??= Sample is null ? Synth.Render(Tones) : Read(Content.PathOf(Sample));

    /// <summary>All of one length, so that they stay together.</summary>
    internal float[][] LayerSamples
    {
        get
        {
            if (m_Layers is { } known) return known;
            float beats = Layers.Max(l => l.Beats);
            int length = (int)(beats * 60 / Tempo * Synth.Rate);
            return m_Layers = [.. Layers.Select(layer => layer.Render(Tempo, length))];
        }
    }

    private static unsafe float[] Read(string path)
    {
        var wave = Raylib.LoadWave(path);
        if (wave.SampleCount == 0) { Log.Error($"{path} can't be read as a sound."); return new float[1]; }
        Raylib.WaveFormat(ref wave, Synth.Rate, 32, 1);
        var samples = new Span<float>(wave.Data, (int)wave.SampleCount).ToArray();
        Raylib.UnloadWave(wave);
        return samples;
    }
}
