namespace Tumbrix.Engine;

/// <summary>A loudness on its way to another one, for any jump is heard as a click. The game aims; the thread that feeds the sound card follows.</summary>
internal sealed class Fader(float value)
{
    private const float Shortest = 0.005f;

    private float m_Value = value,
        m_Slope;
    private volatile float m_Aim = value;

    /// <summary>Silent, and to stay so.</summary>
    public bool IsDown => m_Value == 0 && m_Aim == 0;

    /// <summary>Safe only while the mixer's thread is not reading it.</summary>
    public void Jump(float value) => m_Aim = m_Value = value;

    public void Aim(float value, float seconds)
    {
        if (value == m_Aim)
            return;
        m_Slope = MathF.Abs(value - m_Value) / (MathF.Max(seconds, Shortest) * Synth.Rate);
        m_Aim = value;
    }

    /// <summary>Moves the fade on by so many samples, and answers its value there.</summary>
    public float Next(int samples = 1)
    {
        float aim = m_Aim,
            way = m_Slope * samples;
        return m_Value = m_Value < aim ? MathF.Min(m_Value + way, aim) : MathF.Max(m_Value - way, aim);
    }
}
