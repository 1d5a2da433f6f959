namespace Tumbrix.Battle;

/// <summary>An effect that returns to its pool when its last particle is gone.</summary>
public sealed class PooledVisualFX : Component
{
    /// <summary>A particle effect under content.</summary>
    public string Effect = "";

    private Particles m_Particles = null!;
    private Action<PooledVisualFX>? m_Return;

    protected override void Build(Builder b) => b.Particles(out m_Particles, Effect);

    public void PlayOnce(Action<PooledVisualFX> whenDone)
    {
        m_Return = whenDone;
        m_Particles.Play();
    }

    protected override void OnCreate() => m_Particles.Stopped += () => m_Return?.Invoke(this);
}
