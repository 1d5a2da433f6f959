using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>A pack that is won in the main menu doesn't fly to a counter: it is opened. Whoever waits for it goes on after the last one.</summary>
public sealed class CardsPackReceiver : Component, IRewardReceiver
{
    [Inject]
    private RewardsEmitter m_Emitter = null!;

    [Inject]
    private GiveBoosterPackFullScreenPreMainMenuSequenceTrigger m_Opening = null!;

    protected override void OnEnable() => m_Emitter.AddListener(ERewardConfigType.CardsPack, this);

    protected override void OnDisable() => m_Emitter.RemoveListener(ERewardConfigType.CardsPack, this);

    public void ReceiveParticles(
        Vector3 origin,
        RewardTypeDefinition rewardTypeDefinition,
        int amount,
        Action<int>? onIndividualParticleDone,
        Action onAllParticlesDone
    ) => Run(OpenPacks(amount, onIndividualParticleDone, onAllParticlesDone));

    private IEnumerator<Wait> OpenPacks(int amount, Action<int>? onOpened, Action onDone)
    {
        try
        {
            yield return Wait.For(m_Opening.TriggerSequence());
            onOpened?.Invoke(amount);
        }
        finally
        {
            if (!App.IsQuitting)
                onDone();
        }
    }
}
