namespace Tumbrix.Engine;

/// <summary>However much comes together, it stays below the ceiling and does not crackle: loudness steps back just before a peak, and returns slowly.</summary>
internal sealed class Limiter
{
    private const float Ceiling = 0.89f;

    /// <summary>In samples: how far it hears ahead, and how fast it follows.</summary>
    private const int Ahead = 128;
    private const float Attack = 1 / 30f,
        Release = 1 / 8000f;

    private readonly float[] m_Coming = new float[Ahead * 2];
    private int m_Place;
    private float m_Peak = Ceiling,
        m_Gain = 1;

    public void Apply(Span<float> buffer)
    {
        for (int i = 0; i < buffer.Length; i += 2)
        {
            float left = buffer[i],
                right = buffer[i + 1],
                loud = MathF.Max(MathF.Abs(left), MathF.Abs(right));
            m_Peak = MathF.Max(MathF.Max(loud, Ceiling), m_Peak + (Ceiling - m_Peak) * Release);
            m_Gain += (Ceiling / m_Peak - m_Gain) * Attack;
            buffer[i] = Math.Clamp(m_Coming[m_Place] * m_Gain, -1, 1);
            buffer[i + 1] = Math.Clamp(m_Coming[m_Place + 1] * m_Gain, -1, 1);
            m_Coming[m_Place] = left;
            m_Coming[m_Place + 1] = right;
            m_Place = (m_Place + 2) % m_Coming.Length;
        }
    }
}
