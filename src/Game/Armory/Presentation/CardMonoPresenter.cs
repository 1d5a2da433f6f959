/*
 * Receives unlocked-card rewards while enabled and runs the card presentation in place of flying
 * particles. Rewards that arrive during a presentation start no second one; their callbacks are
 * gathered and called together at its end.
 */
using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>A new card that is won as a reward doesn't fly to a counter: it is presented. Whoever waits for it goes on when all are shown.</summary>
public sealed class CardMonoPresenter : Component, IRewardReceiver
{
    [Inject]
    private RewardsEmitter m_Emitter = null!;

    [Inject]
    private CardsPresenter m_Presenter = null!;

    private readonly List<Action> m_FinishCallbacks = [];
    private bool m_Presenting;

    protected override void OnEnable() => m_Emitter.AddListener(ERewardConfigType.UnlockCard, this);

    protected override void OnDisable()
    {
        m_Emitter.RemoveListener(ERewardConfigType.UnlockCard, this);
        // Disabling in the middle of a presentation still calls the waiting callbacks, so nobody
        // waits for good.
        Finish();
    }

    public void ReceiveParticles(
        Vector3 origin,
        RewardTypeDefinition rewardTypeDefinition,
        int amount,
        Action<int>? onIndividualParticleDone,
        Action onAllParticlesDone
    )
    {
        // The whole amount is reported in one go, followed by the end of all particles.
        m_FinishCallbacks.Add(() =>
        {
            onIndividualParticleDone?.Invoke(amount);
            onAllParticlesDone();
        });
        if (!m_Presenting)
            Run(Present());
    }

    private IEnumerator<Wait> Present()
    {
        m_Presenting = true;
        yield return Wait.For(m_Presenter.PresentationRoutine());
        Finish();
    }

    private void Finish()
    {
        m_Presenting = false;
        // Copied and cleared before the calls, so a callback that brings in another reward can add
        // to the list and start a new presentation.
        Action[] waiting = [.. m_FinishCallbacks];
        m_FinishCallbacks.Clear();
        foreach (var goOn in waiting)
            goOn();
    }
}
