using Tumbrix.Battle;

namespace Tumbrix.Social;

/// <summary>A rival's shield strikes back: a wave runs out from its dome and sweeps the player's crowd off the road.</summary>
public sealed class ShieldExplosionParticleController : Component
{
    [Inject]
    private LevelManager m_Levels = null!;

    private Particles m_Wave = null!;

    protected override void Build(Builder b) => b.Particles(out m_Wave, "fx/shield-wave");

    public void Explode()
    {
        m_Wave.Play();
        Haptics.Play(Haptic.Heavy);
        m_Levels.ClearLevel();
    }
}
