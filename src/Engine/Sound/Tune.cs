using System.Runtime.InteropServices;

namespace Tumbrix.Engine;

/// <summary>A piece of music, played note by note: it has no seam, and never comes twice the same.</summary>
internal sealed class Tune : Sounding
{
    /// <summary>One layer on its way.</summary>
    private sealed class Part(MusicLayer layer)
    {
        public readonly MusicLayer Layer = layer;
        public readonly Fader Volume = new(0);
        public readonly float Left = MathF.Min(1 - layer.Pan, 1),
            Right = MathF.Min(1 + layer.Pan, 1);
        public string[] Line = [];
        public int Step;
        public double LineBegin;

        /// <summary>Its loudness at the first sample of the buffer, and how it goes on from there.</summary>
        public float From,
            Slope;
    }

    private record struct Note(Part Part, float[] Samples, float Gain, int Place);

    private readonly SoundEvent m_Piece;
    private readonly Part[] m_Parts;
    private readonly List<Note> m_Notes = [];
    private readonly Fader m_Speed = new(1);

    // Scripts must come out the same each time; a player hears it differently each time.
    private readonly Random m_Chance = Time.IsFixed ? new(1) : new();
    private double m_Beat;

    public Tune(SoundEvent piece)
        : base(0)
    {
        m_Piece = piece;
        m_Parts = [.. piece.Layers.Select(layer => new Part(layer))];
        foreach (var part in m_Parts)
        {
            part.Layer.Prepare(piece.Chords);
            Begin(part, 0);
        }
    }

    public void AimLayer(int layer, float volume, float seconds) => m_Parts[layer].Volume.Aim(volume, seconds);

    /// <summary>1 is the piece's own tempo.</summary>
    public void AimSpeed(float speed, float seconds) => m_Speed.Aim(speed, seconds);

    /// <summary>Samples from now to the next place in the grid of such parts of a beat.</summary>
    public int Until(float part)
    {
        double beat = Volatile.Read(ref m_Beat),
            place = Math.Floor(beat / part) * part;
        while (Swung(place) < beat)
            place += part;
        return (int)((Swung(place) - beat) / BeatsPerSample(1));
    }

    protected override void Add(Span<float> buffer)
    {
        int length = buffer.Length / 2;
        double perSample = BeatsPerSample(m_Speed.Next(length)),
            end = m_Beat + length * perSample;
        float wholeFrom = Volume.Next(0),
            whole = Volume.Next(length);
        foreach (var part in m_Parts)
        {
            part.From = part.Volume.Next(0) * wholeFrom;
            part.Slope = (part.Volume.Next(length) * whole - part.From) / length;
            while (Swung(part.LineBegin + part.Step * part.Layer.Step) is var at && at < end)
            {
                // As a hand would play: the first of a bar is a little louder, and none is quite like the other.
                float gain = (at % 4 < 0.01 ? 1 : 0.82f) * (0.88f + 0.12f * m_Chance.NextSingle());
                string chord = m_Piece.Chords[(int)(at / SoundEvent.BeatsPerChord) % m_Piece.Chords.Count];
                if (part.Layer.Played(part.Line[part.Step], chord) is { Length: > 0 } samples)
                    m_Notes.Add(new(part, samples, gain, -(int)((at - m_Beat) / perSample)));
                if (++part.Step == part.Line.Length)
                    Begin(part, part.LineBegin + part.Layer.Beats);
            }
        }
        foreach (ref var note in CollectionsMarshal.AsSpan(m_Notes))
            Add(buffer, ref note);
        m_Notes.RemoveAll(static note => note.Place >= note.Samples.Length);
        Volatile.Write(ref m_Beat, end);
    }

    private static void Add(Span<float> buffer, ref Note note)
    {
        var part = note.Part;
        int first = Math.Max(-note.Place, 0),
            last = Math.Min(buffer.Length / 2, note.Samples.Length - note.Place);
        if (part.From != 0 || part.Slope != 0)
            for (int i = first; i < last; i++)
            {
                float value = note.Samples[note.Place + i] * note.Gain * (part.From + part.Slope * i);
                buffer[i * 2] += value * part.Left;
                buffer[i * 2 + 1] += value * part.Right;
            }
        note.Place += buffer.Length / 2;
    }

    private void Begin(Part part, double beat)
    {
        string[][] lines = part.Layer.Steps;
        int next = m_Chance.Next(lines.Length);
        if (lines[next] == part.Line)
            next = (next + 1) % lines.Length;
        part.Line = lines[next];
        part.Step = 0;
        part.LineBegin = beat;
    }

    private double BeatsPerSample(float speed) => m_Piece.Tempo * speed / 60 / Synth.Rate;

    /// <summary>The second half of each beat comes a little late.</summary>
    private double Swung(double beat)
    {
        double whole = Math.Floor(beat),
            part = beat - whole,
            half = 0.5 + m_Piece.Swing;
        return whole + (part < 0.5 ? part * 2 * half : half + (part - 0.5) * 2 * (1 - half));
    }
}
