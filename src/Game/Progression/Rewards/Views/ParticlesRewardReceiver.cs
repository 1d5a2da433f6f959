using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>Makes a place on the screen the target of one kind of reward.</summary>
public class ParticlesRewardReceiver : Component, IRewardReceiver
{
    [Inject]
    private RewardsEmitter m_RewardsEmitter = null!;

    public ERewardConfigType Type;
    public Flight Flight = null!;

    private TargetedParticleSpawner m_Emitter = null!;

    /// <summary>Tells the amount that is about to fly in.</summary>
    public event Action<int>? OnReceiveParticles;

    /// <summary>So much has come with one piece.</summary>
    public event Action<int>? OnIndividualParticleDone;

    public event Action? OnAllParticleDone;

    /// <summary>The icon that catches them; else the middle of this node.</summary>
    public Thing? Target { get; set; }

    protected TargetedParticleSpawner Emitter => m_Emitter;

    protected override void Build(Builder b) => b.Use(out m_Emitter, e => e.Flight = Flight);

    protected override void OnEnable() => m_RewardsEmitter.AddListener(Type, this);

    protected override void OnDisable() => m_RewardsEmitter.RemoveListener(Type, this);

    public virtual void ReceiveParticles(
        Vector3 origin,
        RewardTypeDefinition rewardTypeDefinition,
        int amount,
        Action<int>? onIndividualParticleDone,
        Action onAllParticlesDone
    )
    {
        OnReceiveParticles?.Invoke(amount);
        m_Emitter.Send(
            origin,
            (Target ?? this).Rect.Center,
            amount,
            onLand: carried =>
            {
                onIndividualParticleDone?.Invoke(carried);
                OnIndividualParticleDone?.Invoke(carried);
            },
            onDone: () =>
            {
                onAllParticlesDone();
                OnAllParticleDone?.Invoke();
            }
        );
    }
}
