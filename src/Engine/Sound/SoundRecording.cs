/*
 * Takes sound from the mixer itself, as many frames as the game's time has moved on, so the
 * recording keeps pace with the seconds given and not with a sound card. The constructor leaves
 * room for the wav header, Add appends 16-bit stereo samples, and Note stamps names with the
 * frames counted so far. Dispose must come last: only then is the length known that the header
 * needs.
 */
using System.Globalization;

namespace Tumbrix.Engine;

/// <summary>
/// Writes what a player would hear into a wav file, and beside it, as NAME.txt, what was posted when: seconds, seconds, name, as audio editors read it.
/// When the game starts again, the file goes on.
/// </summary>
internal sealed class SoundRecording : IDisposable
{
    private const int HeaderLength = 44,
        Channels = 2,
        SampleLength = 2;

    private readonly BinaryWriter m_File;
    private readonly StreamWriter m_Notes;
    private float[] m_Buffer = [];
    private double m_Due;
    private long m_Frames;

    public SoundRecording(string path)
    {
        m_File = new(File.Create(path));
        m_File.Write(new byte[HeaderLength]);
        m_Notes = File.CreateText(Path.ChangeExtension(path, ".txt"));
    }

    public void Note(string name)
    {
        // A note gets the time at which the next Add begins; 66150 frames give 1.500. Start and
        // end are equal, which makes it a point.
        string at = ((double)m_Frames / Synth.Rate).ToString("F3", CultureInfo.InvariantCulture);
        m_Notes.WriteLine($"{at}\t{at}\t{name}");
    }

    public void Add(Mixer mixer, float seconds)
    {
        m_Due += seconds * Synth.Rate;
        int frames = (int)m_Due;
        // The fraction of a frame is carried over, or the recording would slowly fall behind. At
        // 144 calls a second each is due 306.25 frames, so about every fourth mixes 307.
        m_Due -= frames;
        m_Frames += frames;
        if (m_Buffer.Length < frames * Channels)
            m_Buffer = new float[frames * Channels];
        var heard = m_Buffer.AsSpan(0, frames * Channels);
        mixer.Mix(heard);
        foreach (float value in heard)
            m_File.Write((short)(Math.Clamp(value, -1, 1) * short.MaxValue));
    }

    public void Dispose()
    {
        int length = (int)(m_File.BaseStream.Length - HeaderLength);
        m_File.Seek(0, SeekOrigin.Begin);
        m_File.Write("RIFF"u8);
        // RIFF doesn't count its own first 8 bytes: the samples and 36 bytes of header remain.
        m_File.Write(length + HeaderLength - 8);
        m_File.Write("WAVEfmt "u8);
        m_File.Write(16);
        m_File.Write((short)1);
        m_File.Write((short)Channels);
        m_File.Write(Synth.Rate);
        m_File.Write(Synth.Rate * Channels * SampleLength);
        m_File.Write((short)(Channels * SampleLength));
        m_File.Write((short)(SampleLength * 8));
        m_File.Write("data"u8);
        m_File.Write(length);
        m_File.Dispose();
        m_Notes.Dispose();
    }
}
