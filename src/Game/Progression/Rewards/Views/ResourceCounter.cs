/*
 * Shows one resource and lets pieces of it fly off when it is spent. While enabled it is
 * registered with ParticlesEmissionManager, which calls EmitParticles when something of its type
 * is paid. The real amount has already dropped by then, so the counter first shows the old number
 * and counts down as pieces leave. Begin and End bracket each flight through m_Flights, and
 * Refresh leaves the number alone until that is back at zero.
 */
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>A counter of one resource that pays in flying pieces.</summary>
public abstract class ResourceCounter : Component, IParticlesEmitter
{
    [Inject]
    private ParticlesEmissionManager m_Manager = null!;

    public ParticleType Type;
    public Flight Flight = null!;
    public string Icon = "";
    public bool AlwaysVisible = true;

    private TargetedParticleSpawner m_Spawner = null!;
    private Node m_Counter = null!;
    private Image m_Icon = null!;
    private Text m_AmountText = null!;
    private int m_CurrentAmount,
        m_Flights;

    /// <summary>What the player really has; it changes before the pieces fly.</summary>
    protected abstract int Amount { get; }

    protected override void Build(Builder b) =>
        b.Size(188, 76)
            .Child(out m_Counter, c =>
                c.Fill()
                    .Panel("pill")
                    .Image(out m_Icon, Icon, size: new(94, 94), at: new(-18, 0), pin: Align.Left)
                    .Text(out m_AmountText, "counter", size: new(96, 60), at: new(34, 0))
            )
            .Use(out m_Spawner, s => s.Flight = Flight);

    protected override void OnEnable()
    {
        m_Manager.AddEmitter(Type, this);
        Refresh();
    }

    protected override void OnDisable() => m_Manager.RemoveEmitter(Type, this);

    public void EmitParticles(Vector3 destination, int amount, Action<int>? onIndividualParticleDone, Action onAllParticlesDone)
    {
        // What is being paid is added back. If 30 of 100 were spent, Amount is already 70 and the
        // counter starts again at 100.
        Begin(Amount + amount);
        // Each piece takes its share off the shown number: with pieces of 10 it goes 90, 80, 70.
        // Math.Max keeps it from falling below what the player really has.
        m_Spawner.Send(
            m_Icon.Rect.Center,
            destination,
            amount,
            onLeave: pieces => Write(Math.Max(m_CurrentAmount - pieces, Amount)),
            onLand: onIndividualParticleDone,
            onDone: () => End(onAllParticlesDone)
        );
    }

    protected void Refresh()
    {
        // A change during a flight must not overwrite the countdown; End calls Refresh again and
        // catches up.
        if (m_Flights > 0)
            return;
        Write(Amount);
        m_Counter.Active = AlwaysVisible;
    }

    private void Begin(int shown)
    {
        m_Flights++;
        m_Counter.Active = true;
        Write(shown);
    }

    private void End(Action onAllParticlesDone)
    {
        // The flight is taken off the count first, or Refresh would return early and the counter
        // would keep its flight number and stay visible. The callback runs last, when the counter
        // is settled.
        m_Flights--;
        Refresh();
        onAllParticlesDone();
    }

    private void Write(int amount)
    {
        m_CurrentAmount = amount;
        m_AmountText.Value = NumberAbbreviation.AbbreviateFromAmount(amount, 1, 10_000);
    }
}
