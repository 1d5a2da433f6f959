namespace Tumbrix.Battle;

/// <summary>Coins that rain down clink on the ground, but not each of them.</summary>
public sealed class CoinsFallSound : Component
{
    /// <summary>Seconds between two sounds.</summary>
    private const float Pause = 0.8f;

    public string FallSound = "coin";

    private bool m_SoundEnabled = true;
    private float m_ElapsedTime;

    protected override void OnCreate() => Below<Particles>(inactive: true)!.Collided += OnCollided;

    protected override void OnUpdate()
    {
        if (m_SoundEnabled)
            return;
        m_ElapsedTime += Time.Delta;
        if (m_ElapsedTime <= Pause)
            return;
        m_SoundEnabled = true;
        m_ElapsedTime = 0;
    }

    private void OnCollided(Vector3 place)
    {
        if (!m_SoundEnabled)
            return;
        m_SoundEnabled = false;
        Sound.Post(FallSound, this);
    }
}
