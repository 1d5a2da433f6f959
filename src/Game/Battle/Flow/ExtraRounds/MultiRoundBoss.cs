namespace Tumbrix.Battle;

/// <summary>An opponent whose fall ends a round, not yet the chunk.</summary>
public sealed class MultiRoundBoss : Component
{
    /// <summary>Seconds after his last blow: the units leave the road, and the next round may begin.</summary>
    private const float DespawnAt = 0.5f,
        NextRoundAt = 1.6f;

    /// <summary>Metres above the road at which the effect of his fall bursts.</summary>
    private const float BurstHeight = 5;

    [Inject]
    private EffectPools m_Effects = null!;

    private Timeline m_Director = null!;
    private Action? m_KillUnits,
        m_FinishCallback;

    public Opponent Opponent => Get<Opponent>()!;

    protected override void Build(Builder b) =>
        b.Timeline(out m_Director, NextRoundAt, k => k.At(DespawnAt, DespawnAllUnits).At(NextRoundAt, DeathAnimFinished));

    protected override void OnCreate() => Opponent.OnDeathAnimationIn += () => m_Effects.Play("boss-fall", Position + new Vector3(0, BurstHeight, 0));

    public void TriggerDeathAnimation(Action killUnits, Action finishCallback)
    {
        m_KillUnits = killUnits;
        m_FinishCallback = finishCallback;
        m_Director.Play();
        Sound.Post("bossFall");
    }

    /// <summary>His fall is shown to its end, but no round follows it.</summary>
    public void DropCallbacks() => m_KillUnits = m_FinishCallback = null;

    private void DespawnAllUnits() => m_KillUnits?.Invoke();

    private void DeathAnimFinished() => m_FinishCallback?.Invoke();
}
