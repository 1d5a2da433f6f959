namespace Tumbrix.Engine;

/// <summary>The small wooden room in which everything sounds: four echoes that feed each other and lose their brightness.</summary>
internal sealed class Room
{
    private const float Amount = 0.16f,
        Feedback = 0.62f,
        Softness = 0.45f;

    private static readonly int[] s_Lengths = [1123, 1327, 1559, 1801];

    private readonly float[][] m_Echoes = [.. s_Lengths.Select(length => new float[length])];
    private readonly int[] m_Places = new int[s_Lengths.Length];
    private readonly float[] m_Soft = new float[s_Lengths.Length];

    /// <summary>Adds the echoes of what is there, left and right in turn.</summary>
    public void Add(Span<float> buffer)
    {
        for (int i = 0; i < buffer.Length; i += 2)
        {
            // Numbers next to zero would be a hundred times slower.
            float enters = (buffer[i] + buffer[i + 1]) * 0.5f + 1e-15f,
                sum = 0;
            for (int k = 0; k < m_Soft.Length; k++)
                sum += m_Soft[k] += (m_Echoes[k][m_Places[k]] - m_Soft[k]) * (1 - Softness);
            for (int k = 0; k < m_Soft.Length; k++)
            {
                m_Echoes[k][m_Places[k]] = enters + Feedback * (m_Soft[k] - sum / 2);
                if (++m_Places[k] == m_Echoes[k].Length)
                    m_Places[k] = 0;
            }
            buffer[i] += (m_Soft[0] + m_Soft[2]) * Amount;
            buffer[i + 1] += (m_Soft[1] + m_Soft[3]) * Amount;
        }
    }
}
