namespace Tumbrix.Engine;

/// <summary>Samples on their way to the ear. Written by the game, read by the thread that feeds the sound card.</summary>
internal sealed class Sounding(float[] samples, float pitch, float pan, bool loops)
{
    // Any jump in loudness is heard as a click.
    private const float Shortest = 0.005f;

    private readonly float m_Left = MathF.Min(1 - pan, 1), m_Right = MathF.Min(1 + pan, 1);
    private double m_Place;
    private float m_Volume, m_Slope;
    private volatile float m_Aim;
    private volatile bool m_IsEnding, m_IsOver;

    public bool IsOver => m_IsOver;

    /// <summary>Starts at this loudness.</summary>
    public Sounding At(float volume)
    {
        m_Volume = m_Aim = volume;
        return this;
    }

    public void Aim(float volume, float seconds)
    {
        if (m_IsEnding || volume == m_Aim) return;
        m_Slope = MathF.Abs(volume - m_Volume) / (MathF.Max(seconds, Shortest) * Synth.Rate);
        m_Aim = volume;
    }

    public void End(float fade)
    {
        Aim(0, fade);
        m_IsEnding = true;
    }

    /// <summary>Adds itself to left and right in turn.</summary>
    public void Mix(Span<float> buffer)
    {
        float aim = m_Aim, volume = m_Volume, slope = m_Slope;
        double place = m_Place;
        for (int i = 0; i < buffer.Length; i += 2)
        {
            int at = (int)place;
            if (at >= samples.Length)
            {
                if (!loops) { m_IsOver = true; break; }
                place -= samples.Length;
                at = (int)place;
            }
            float here = samples[at], next = at + 1 < samples.Length ? samples[at + 1] : loops ? samples[0] : 0;
            float value = (here + (next - here) * (float)(place - at)) * volume;
            buffer[i] += value * m_Left;
            buffer[i + 1] += value * m_Right;
            place += pitch;
            if (volume != aim) volume = volume < aim ? MathF.Min(volume + slope, aim) : MathF.Max(volume - slope, aim);
        }
        (m_Place, m_Volume) = (place, volume);
        if (m_IsEnding && volume == 0) m_IsOver = true;
    }
}
