namespace Tumbrix.Engine;

/// <param name="pan">-1 left, 1 right.</param>
/// <param name="delay">In samples.</param>
internal sealed class SampleSounding(float[] samples, float volume, float pitch, float pan, int delay, bool loops) : Sounding(volume)
{
    private readonly float m_Left = MathF.Min(1 - pan, 1),
        m_Right = MathF.Min(1 + pan, 1);
    private double m_Place;
    private int m_Delay = delay;

    protected override void Add(Span<float> buffer)
    {
        int first = Math.Min(m_Delay * 2, buffer.Length);
        m_Delay -= first / 2;
        double place = m_Place;
        for (int i = first; i < buffer.Length; i += 2)
        {
            int at = (int)place;
            if (at >= samples.Length)
            {
                if (!loops)
                {
                    IsOver = true;
                    break;
                }
                place -= samples.Length;
                at = (int)place;
            }
            float here = samples[at],
                next = at + 1 < samples.Length ? samples[at + 1]
                : loops ? samples[0]
                : 0;
            float value = (here + (next - here) * (float)(place - at)) * Volume.Next();
            buffer[i] += value * m_Left;
            buffer[i + 1] += value * m_Right;
            place += pitch;
        }
        m_Place = place;
    }
}
