namespace Tumbrix.Engine;

/// <summary>Something on its way to the ear. The game aims its loudness; the thread that feeds the sound card mixes it.</summary>
internal abstract class Sounding(float volume)
{
    private volatile bool m_IsEnding,
        m_IsOver;

    public bool IsOver
    {
        get => m_IsOver;
        protected set => m_IsOver = value;
    }

    protected Fader Volume { get; } = new(volume);

    public void Aim(float volume, float seconds)
    {
        if (!m_IsEnding)
            Volume.Aim(volume, seconds);
    }

    public void End(float fade)
    {
        Aim(0, fade);
        m_IsEnding = true;
    }

    /// <summary>Adds itself to left and right in turn.</summary>
    public void Mix(Span<float> buffer)
    {
        Add(buffer);
        if (m_IsEnding && Volume.IsDown)
            IsOver = true;
    }

    /// <summary>Safe only while the mixer's thread is not reading it.</summary>
    protected void Restart(float volume)
    {
        m_IsEnding = m_IsOver = false;
        Volume.Jump(volume);
    }

    protected abstract void Add(Span<float> buffer);
}
