/*
 * Adds an array of samples to the mix at any pitch, blending neighbours where the place falls
 * between two. Begin resets all state under the mixer's lock; Add then carries place and delay
 * from buffer to buffer.
 */
namespace Tumbrix.Engine;

/// <summary>Plays the samples of one sound; when that is over, of another.</summary>
internal sealed class SampleSounding() : Sounding(0)
{
    private float[] m_Samples = [];
    private float m_Pitch,
        m_Left,
        m_Right;
    private double m_Place;
    private int m_Delay;
    private bool m_Loops;

    /// <param name="pan">-1 left, 1 right.</param>
    /// <param name="delay">In samples.</param>
    public void Begin(float[] samples, float volume, float pitch, float pan, int delay, bool loops)
    {
        Restart(volume);
        m_Samples = samples;
        m_Pitch = pitch;
        // Only the far side gets softer: a pan of 0.7 gives left 0.3, right 1.
        m_Left = MathF.Min(1 - pan, 1);
        m_Right = MathF.Min(1 + pan, 1);
        m_Place = 0;
        m_Delay = delay;
        m_Loops = loops;
    }

    protected override void Add(Span<float> buffer)
    {
        // The delay counts left-right pairs: 300 against 512 floats skips the whole buffer and
        // leaves 44.
        int first = Math.Min(m_Delay * 2, buffer.Length);
        m_Delay -= first / 2;
        float[] samples = m_Samples;
        double place = m_Place;
        for (int i = first; i < buffer.Length; i += 2)
        {
            int at = (int)place;
            if (at >= samples.Length)
            {
                if (!m_Loops)
                {
                    IsOver = true;
                    break;
                }
                // Keeps the fraction past the end, so that a loop stays in time.
                place -= samples.Length;
                at = (int)place;
            }
            float here = samples[at],
                next = at + 1 < samples.Length ? samples[at + 1]
                : m_Loops ? samples[0]
                : 0;
            float value = (here + (next - here) * (float)(place - at)) * Volume.Next();
            buffer[i] += value * m_Left;
            buffer[i + 1] += value * m_Right;
            place += m_Pitch;
        }
        m_Place = place;
    }
}
