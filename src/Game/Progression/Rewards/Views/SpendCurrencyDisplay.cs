using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>
/// The player's coins, with the coins that fly to them and away from them. The wallet has changed before; the number is what it holds,
/// less what still flies in, plus what has yet to leave. So it comes out right in whatever order things happen.
/// </summary>
public sealed class SpendCurrencyDisplay : ParticlesRewardReceiver, IParticlesEmitter
{
    [Inject]
    private ParticlesEmissionManager m_EmissionManager = null!;

    /// <summary>Shows itself only while coins fly.</summary>
    public bool AutoVisibility;

    /// <summary>Shows every change of the wallet, also one that nobody lets fly.</summary>
    public bool FollowsWallet;

    private CoinsDisplay m_CoinsDisplay = null!;
    private int m_Flights;

    public SpendCurrencyDisplay()
    {
        Type = ERewardConfigType.Coins;
        Flight = Content.Get<Flight>("ui/flights/coins")!;
    }

    public Vector3 CoinIconPosition => m_CoinsDisplay.IconPosition;

    protected override void Build(Builder b)
    {
        b.Size(272, 76);
        if (FollowsWallet)
        {
            b.Use(out ReactiveCoinsDisplay display, Plain);
            m_CoinsDisplay = display;
        }
        else
            b.Use(out m_CoinsDisplay, Plain);
        base.Build(b);
    }

    private static void Plain(CoinsDisplay display)
    {
        display.Formatting = "";
        display.DoAbbreviate = true;
    }

    protected override void OnCreate() => SetCoinsDisplayVisibility(!AutoVisibility);

    protected override void OnEnable()
    {
        base.OnEnable();
        m_EmissionManager.AddEmitter(ParticleType.Coins, this);
    }

    protected override void OnDisable()
    {
        m_EmissionManager.RemoveEmitter(ParticleType.Coins, this);
        base.OnDisable();
    }

    public void Init() => m_CoinsDisplay.Refresh();

    public void SetCoinsDisplayVisibility(bool visible) => m_CoinsDisplay.Active = visible;

    public override void ReceiveParticles(
        Vector3 origin,
        RewardTypeDefinition rewardTypeDefinition,
        int amount,
        Action<int>? onIndividualParticleDone,
        Action onAllParticlesDone
    ) => EmitEarning(origin, amount, onIndividualParticleDone, onAllParticlesDone);

    void IParticlesEmitter.EmitParticles(Vector3 destination, int amount, Action<int>? onIndividualParticleDone, Action onAllParticlesDone) =>
        EmitSpending(destination, amount, onIndividualParticleDone, onAllParticlesDone);

    /// <summary>Coins that the wallet already holds fly in.</summary>
    public void EmitEarning(Vector3 origin, int amount, Action<int>? onIndividualParticleDone = null, Action? onAllParticlesDone = null)
    {
        Begin(-amount);
        Emitter.Send(
            origin,
            CoinIconPosition,
            amount,
            onLand: coins =>
            {
                m_CoinsDisplay.InFlight += coins;
                m_CoinsDisplay.Punch();
                onIndividualParticleDone?.Invoke(coins);
            },
            onDone: () => End(onAllParticlesDone)
        );
    }

    /// <summary>Coins that the wallet has given fly away.</summary>
    public void EmitSpending(Vector3 targetPosition, int amount, Action<int>? onIndividualParticleDone = null, Action? onAllParticlesDone = null)
    {
        Begin(amount);
        Emitter.Send(
            CoinIconPosition,
            targetPosition,
            amount,
            onLeave: coins => m_CoinsDisplay.InFlight -= coins,
            onLand: onIndividualParticleDone,
            onDone: () => End(onAllParticlesDone)
        );
    }

    /// <summary>Coins that come from elsewhere, as for a watched video, leave the number alone.</summary>
    public void Emit(Vector3 startPosition, Vector3 destination, int amount, Action<int> onIndividualParticleDone) =>
        Emitter.Send(startPosition, destination, amount, onLand: onIndividualParticleDone);

    /// <param name="held">Coins that the number still holds; below zero those that it doesn't hold yet.</param>
    private void Begin(int held)
    {
        m_Flights++;
        if (AutoVisibility)
            SetCoinsDisplayVisibility(true);
        m_CoinsDisplay.InFlight += held;
    }

    private void End(Action? onAllParticlesDone)
    {
        if (--m_Flights == 0 && AutoVisibility)
            SetCoinsDisplayVisibility(false);
        onAllParticlesDone?.Invoke();
    }
}
