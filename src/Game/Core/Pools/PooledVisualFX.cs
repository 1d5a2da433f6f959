namespace Tumbrix.Core;

/// <summary>An effect that goes back to its pool when its last particle is gone.</summary>
public class PooledVisualFX : PoolObject
{
    private Particles? m_FX;

    protected override void OnCreate()
    {
        m_FX = Below<Particles>(inactive: true);
        if (m_FX is not null)
            m_FX.Stopped += Clear;
    }

    public void Play() => m_FX?.Play();
}
