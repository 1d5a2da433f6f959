/*
 * Runs a champion as a small state machine: standing, walking, attacking, dying. While he stands
 * or walks, UpdateBehaviour counts down the pause, asks the detector what is near and picks the
 * next state; Enter then sets the movement flag of his unit and starts the matching timeline.
 * Damage comes from the timeline, whose Strike signal sets off the weapons, and the end of the
 * attack timeline leads back to standing and starts the pause. Init has to come before the
 * updates, and again when he is reused; Die and then CleanBeforePooling end the fight.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Walks until his way is blocked, and strikes whatever comes near.</summary>
public class ChampionBehaviourSimple : ChampionBehaviourBase
{
    public enum State
    {
        Idling,
        Walking,
        Attacking,
        Dying,
    }

    /// <summary>Which of the champion's figures acts it out.</summary>
    public int FigureIndex;
    public bool StopWalkingWhenUnitsDetected = true;
    public bool StopWalkingWhenStructureDetected = true;
    public bool StopWalkingWhileAttacking = true;
    public bool AttacksUnits = true;
    public bool AttacksStructures = true;

    /// <summary>Seconds from the end of one attack to the next.</summary>
    public float AttackCooldown;

    private readonly List<ChampionAttackController> m_ChampionAttacks = [];
    private readonly List<ChampionPassiveController> m_ChampionPassiveControllers = [];
    private ChampionTargetDetector m_ChampionTargetDetector = null!;
    private ChampionUiController m_ChampionUiController = null!;
    private PlayableDirectorController? m_CurrentStateDirector;
    /// <summary>
    /// Made once in OnCreate, so that an attack needs no new delegate.
    /// </summary>
    private Action m_TriggerIdleState = null!;
    /// <summary>
    /// Seconds still to wait, counted down in spite of the name; at zero or below he may attack. It
    /// runs while he stands or walks, not while he strikes.
    /// </summary>
    private float m_ElapsedAttackCooldown;
    private State m_State;
    private bool m_Moving;

    /// <summary>For what his template wires to them: he enters the fight, and he goes back to the pool.</summary>
    public event Action? OnChampionInitialized,
        OnChampionDeInitialized;

    public override bool IsDead => m_State == State.Dying;

    public ChampionFigure Figure { get; private set; } = null!;

    public State CurrentState => m_State;

    public GenerationalId UnitId { get; private set; } = GenerationalId.Invalid;

    public int TeamId { get; private set; }

    /// <summary>
    /// With a cooldown of 2 and 0.5 still to wait it is 0.75; with no cooldown it is 1, which also
    /// avoids a division by zero.
    /// </summary>
    public float AttackCooldownFactor => AttackCooldown > 0 ? 1 - m_ElapsedAttackCooldown / AttackCooldown : 1;

    protected override void OnCreate()
    {
        AllBelow(m_ChampionAttacks, inactive: true);
        AllBelow(m_ChampionPassiveControllers, inactive: true);
        m_ChampionTargetDetector = Below<ChampionTargetDetector>()!;
        Figure = Above<ChampionBridge>()!.Below<ChampionLook>()!.Figures[FigureIndex];
        Figure.Signalled += OnSignal;
        m_TriggerIdleState = TriggerIdleState;
    }

    public override void Init(ChampionData championData, UnitOpti unit, ChampionUiController championUiController)
    {
        UnitId = unit.Id;
        TeamId = unit.TeamId;
        m_ChampionUiController = championUiController;
        m_ChampionTargetDetector.Init(TeamId);
        foreach (var attack in m_ChampionAttacks)
            attack.Init(championData, TeamId);
        foreach (var passive in m_ChampionPassiveControllers)
            passive.Init(championData, unit);
        // No pause before the first blow: with an enemy near he attacks on the first update.
        m_ElapsedAttackCooldown = 0;
        championUiController.SetCooldownFactor(1);
        SetIdleState();
        OnChampionInitialized?.Invoke();
    }

    public override void UpdateBehaviour(float deltaTime)
    {
        if (m_State is State.Idling or State.Walking)
            LookForTargets(deltaTime);
        else if (m_State == State.Attacking)
            UpdateAttackState();
        foreach (var passive in m_ChampionPassiveControllers)
            passive.UpdatePassive();
    }

    private void LookForTargets(float deltaTime)
    {
        m_ElapsedAttackCooldown -= deltaTime;
        m_ChampionUiController.SetCooldownFactor(AttackCooldownFactor);
        UpdateTargetDetection(out bool existAttackingTargetNear, out bool shouldStopMoving);
        // Attacking goes before stopping. With only a unit near and 0.3 seconds still to wait, he
        // stands if StopWalkingWhenUnitsDetected is set, and otherwise walks on until the pause is
        // over.
        if (existAttackingTargetNear && m_ElapsedAttackCooldown <= 0)
            SetAttackState();
        else if (shouldStopMoving && m_State == State.Walking)
            SetIdleState();
        else if (!shouldStopMoving && m_State == State.Idling)
            SetWalkState();
    }

    // States

    public void SetIdleState() => Enter(State.Idling, shouldMove: false, Figure.Idle);

    public void SetWalkState() => Enter(State.Walking, shouldMove: true, Figure.Walk);

    public void AttackIfPossible()
    {
        if (m_ElapsedAttackCooldown <= 0 && m_State is State.Idling or State.Walking)
            SetAttackState();
    }

    /// <summary>
    /// One who stands starts his blow standing; one who walks keeps walking unless
    /// StopWalkingWhileAttacking is set.
    /// </summary>
    public void SetAttackState() => Enter(State.Attacking, m_Moving && !StopWalkingWhileAttacking, Figure.Attack, m_TriggerIdleState);

    /// <summary>He may walk on while he strikes.</summary>
    private void UpdateAttackState()
    {
        if (StopWalkingWhileAttacking)
        {
            if (m_Moving)
                SetMovement(false);
            return;
        }
        UpdateTargetDetection(out _, out bool shouldStopMoving);
        // True when the flag is the opposite of what is wanted, so the component is written on a
        // change and not at each tick.
        if (m_Moving == shouldStopMoving)
            SetMovement(!shouldStopMoving);
    }

    private void TriggerIdleState()
    {
        // He may have died before the timeline ended, and must not be brought back to standing.
        if (m_State != State.Attacking)
            return;
        m_ElapsedAttackCooldown = AttackCooldown;
        SetIdleState();
    }

    private void Enter(State state, bool shouldMove, PlayableDirectorController timeline, Action? onTimelineFinished = null)
    {
        m_State = state;
        // Standing and walking write the flag even when m_Moving already agrees: after reuse
        // m_Moving may describe the previous unit, and the new one's component has to be set.
        if (m_Moving != shouldMove || state != State.Attacking)
            SetMovement(shouldMove);
        PlayTimeline(timeline, onTimelineFinished);
    }

    private void PlayTimeline(PlayableDirectorController timeline, Action? onTimelineFinished)
    {
        m_CurrentStateDirector?.Stop();
        m_CurrentStateDirector = timeline;
        timeline.Play(onTimelineFinished);
    }

    private void SetMovement(bool shouldMove)
    {
        m_Moving = shouldMove;
        var movement = MovementController.GetMovementComponent(UnitId);
        movement.IsUsingBaseSpeed = shouldMove;
        MovementController.SetMovementComponent(UnitId, movement);
    }

    private void UpdateTargetDetection(out bool existAttackingTargetNear, out bool shouldStopMoving)
    {
        // Both questions below are asked of this rectangle, so it has to be moved to his present
        // place first.
        m_ChampionTargetDetector.UpdateArea();
        bool unit = m_ChampionTargetDetector.ExistsEnemyUnitInArea(),
            structure = m_ChampionTargetDetector.ExistsStructureInArea();
        // Attacking and stopping are decided apart: with AttacksStructures off and
        // StopWalkingWhenStructureDetected on, he halts before a structure without striking it.
        existAttackingTargetNear = unit && AttacksUnits || structure && AttacksStructures;
        shouldStopMoving = unit && StopWalkingWhenUnitsDetected || structure && StopWalkingWhenStructureDetected;
    }

    protected virtual void OnSignal(ChampionSignal signal)
    {
        if (signal == ChampionSignal.Strike)
            Strike();
    }

    /// <summary>Also his last blow, when he falls. One who was taken off the field strikes no more.</summary>
    private void Strike()
    {
        // A dying champion passes only with the death timeline as the current one. After Instant
        // the director is still the old one, and after Disappear another, so a late signal does
        // nothing.
        if (m_State != State.Attacking && m_CurrentStateDirector != Figure.Death)
            return;
        foreach (var attack in m_ChampionAttacks)
            attack.ExecuteAttack();
    }

    // The end

    public override void Die(DeathAnim deathAnim, Action? onDeathFinished)
    {
        // Set before the timeline or the callback, so that IsDead is already true for whatever
        // they set off.
        m_State = State.Dying;
        switch (deathAnim)
        {
            case DeathAnim.Normal:
                PlayTimeline(Figure.Death, onDeathFinished);
                break;
            case DeathAnim.Disappear:
                PlayTimeline(Figure.Disappear, onDeathFinished);
                break;
            case DeathAnim.Instant:
                onDeathFinished?.Invoke();
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(deathAnim), deathAnim, null);
        }
        foreach (var passive in m_ChampionPassiveControllers)
            passive.Deinit();
    }

    public override void CleanBeforePooling()
    {
        // m_State stays as it is; the next Init puts him back to standing.
        m_CurrentStateDirector?.Stop();
        m_CurrentStateDirector = null;
        OnChampionDeInitialized?.Invoke();
    }

    public override void Preload() => Figure.Preload();
}
