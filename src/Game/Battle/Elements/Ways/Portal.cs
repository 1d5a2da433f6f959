/*
 * Teleports units from a round trigger to the Exit node after a short delay. A touch queues the
 * unit's id with the time and plays the entry effects; the per-frame update releases those whose
 * delay has passed, moving each to Exit and, if wanted, boosting it along Exit's forward
 * direction. Both ends get a look built from the same colour, and Exit must be set before the
 * portal is created.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Units that touch it vanish, and come out of its exit a moment later.</summary>
public sealed class Portal : Effector, IChunkElement, ICheckedContent
{
    private readonly record struct WarpingUnit(GenerationalId Id, double Time);

    /// <summary>Units come out here, in its direction.</summary>
    public Node Exit = null!;
    public float Radius = 0.9f;

    /// <summary>Seconds inside.</summary>
    public float TeleportDelay = 0.35f;
    public bool BoostUnitOnExit = true;

    /// <summary>In multiples of the unit's running speed, and seconds.</summary>
    public float ExitBoostSpeedMultiplier = 2.5f,
        ExitBoostDuration = 0.5f;
    public string TeleportSfx = "portal";

    /// <summary>Violet or mint. The exit has the same: where several stand on the road, it tells which belong together.</summary>
    public string Color = "violet";

    [Inject]
    private EffectPools m_Effects = null!;

    /// <summary>
    /// Holds ids rather than units, since a unit may be gone before its delay is over.
    /// </summary>
    private readonly List<WarpingUnit> m_WarpingUnits = [];
    private UnitTouchBridge m_Bridge = null!;
    private PortalLook m_Look = null!;
    private PortalLook m_ExitLook = null!;

    public event Action? Entered,
        Exited;

    private string Look => "portal-" + Color;

    public void ActivateInChunk(bool activate)
    {
        m_Bridge.ActivateInChunk(activate);
        Enabled = activate;
    }

    protected override void Build(Builder b) =>
        b.With<GeoCircleTrigger>(out var area, a =>
            {
                a.Radius = Radius;
                a.CanInteractWithAlly = a.CanInteractWithEnemy = true;
            })
            .With(out m_Bridge, bridge => bridge.Trigger = area)
            .Use(out m_Look, look => look.File = Look);

    protected override void OnCreate()
    {
        m_Bridge.Init(OnUnitTouch);
        m_ExitLook = Create(new Template<PortalLook>(look => look.File = Look), Exit);
    }

    protected override void OnUpdate()
    {
        // Runs backwards so that RemoveAt shifts only entries already visited.
        for (int i = m_WarpingUnits.Count - 1; i >= 0; i--)
        {
            // The delay must be exceeded, not just reached: with 0.35, a unit that entered at 10.0
            // comes out in the first update after 10.35.
            if (Time.Now - m_WarpingUnits[i].Time <= TeleportDelay)
                continue;
            var id = m_WarpingUnits[i].Id;
            m_WarpingUnits.RemoveAt(i);
            // An id that no longer yields a unit with a fitting bridge is dropped without exit
            // effects or the Exited event.
            if (GameController.GetUnit(id) is { Bridge: UnitBridgeBase unit })
                Release(id, unit);
        }
    }

    private void OnUnitTouch(UnitOpti unit)
    {
        m_WarpingUnits.Add(new(unit.Id, Time.Now));
        (unit.Bridge as UnitBridgeBase)?.OnPortalIn();
        m_Look.Touch();
        m_Effects.Play(Look, Position);
        Sound.Post(TeleportSfx, this);
        Entered?.Invoke();
    }

    private void Release(GenerationalId id, UnitBridgeBase unit)
    {
        unit.WarpTo(Exit.Position);
        unit.OnPortalOut();
        m_ExitLook.Touch();
        m_Effects.Play(Look, Exit.Position);
        if (BoostUnitOnExit)
        {
            // The unit is already at the exit here, so the push follows the exit's direction, not
            // the one it came in with.
            MovementController.BoostUnit(
                id,
                ExitBoostSpeedMultiplier,
                ExitBoostDuration,
                Exit.Forward,
                MovementOpti.BoostSource.Portal,
                ignoreUnitBaseSpeed: false
            );
            unit.OnTurbo();
        }
        Exited?.Invoke();
    }

    public IEnumerable<string> Validate()
    {
        // Stops at once, because the later checks read the position of Exit.
        if (Exit is null)
        {
            yield return "a portal needs an Exit";
            yield break;
        }
        if (Radius <= 0)
            yield return "the Radius must be above 0";
        if (TeleportDelay < 0)
            yield return "the TeleportDelay must not be negative";
        // Measured between the centres: with a Radius of 0.9, the exit must be at least 1.8 away.
        if (Vector3.Distance(Exit.Position, Position) < 2 * Radius)
            yield return "units would come out where they went in";
        foreach (string problem in Arena.CheckReach(this, Radius).Concat(Arena.CheckReach(Exit, 0)))
            yield return problem;
    }
}
