namespace Tumbrix.Battle;

/// <summary>An opponent whose fall ends a round, not yet the chunk.</summary>
public sealed class MultiRoundBoss : Component
{
    private const float DespawnAt = 0.5f,
        Seconds = 1.6f;

    /// <summary>Metres above the road, around which he bursts.</summary>
    private const float Heart = 5;

    [Inject]
    private EffectPools m_Effects = null!;

    private Timeline m_Director = null!;
    private Action? m_KillUnits,
        m_FinishCallback;

    public Opponent Opponent => Get<Opponent>()!;

    protected override void Build(Builder b) =>
        b.Timeline(out m_Director, Seconds, k => k.At(DespawnAt, DespawnAllUnits).At(Seconds, DeathAnimFinished));

    protected override void OnCreate() => Opponent.OnDeathAnimationIn += () => m_Effects.Play("boss-fall", Position + new Vector3(0, Heart, 0));

    public void TriggerDeathAnimation(Action killUnits, Action finishCallback)
    {
        m_KillUnits = killUnits;
        m_FinishCallback = finishCallback;
        m_Director.Play();
        Sound.Post("bossFall");
    }

    /// <summary>He falls on, but nobody hears of it.</summary>
    public void ForgetListeners() => m_KillUnits = m_FinishCallback = null;

    private void DespawnAllUnits() => m_KillUnits?.Invoke();

    private void DeathAnimFinished() => m_FinishCallback?.Invoke();
}
