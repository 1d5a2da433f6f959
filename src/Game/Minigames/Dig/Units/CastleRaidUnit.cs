/*
 * A life runs from Init to Die, after which the body lies fixed for a moment until the squad takes
 * the unit back. In each step one force drives it: towards its target while that one lives,
 * otherwise the squad's default push with a possible drift to the centre. Touching a living unit
 * of another team costs both of them health and attack strength. The squad also reports whether
 * the unit is in the death zone, and OnStep kills it when that countdown has run out.
 */
using Tumbrix.Battle;
using Tumbrix.Simulation;

namespace Tumbrix.Minigames;

/// <summary>A toy of the dig game: a body that a steady force pushes ahead, or after an enemy. Whom it bumps into, it fights.</summary>
public sealed class CastleRaidUnit : Component, IPooleable, ITouch2D
{
    /// <summary>Metres a second below which it stands.</summary>
    private const float Standing = 0.1f;

    public float Radius = 0.21f,
        Drag = 2.6f;

    /// <summary>Seconds for which a fallen unit is still in the way.</summary>
    public float DeathAnimationDuration = 0.08f;

    /// <summary>One that is slower than this drifts to its squad's centre, with the full force from that distance on.</summary>
    public float MovementSpeedToGravitateToCenter = 1,
        CenterGravitationForce = 5,
        DistanceToMaxCenterGravitationForce = 2;
    public string AttackEffect = "hit",
        AttackSound = "unitHit";

    [Inject]
    private EffectPools m_Effects = null!;

    private Body2D m_Body = null!;
    private CastleRaidUnitRotator m_Rotator = null!;
    private Node m_VisualParent = null!;
    private UnitOptiBridge3D m_UnitAnimator3D = null!;
    private CastleRaidUnit? m_TargetUnit;
    private Vector2 m_InitialVelocity;
    private float m_FollowingTargetVelocity,
        m_TimeToDisappear;
    /// <summary>
    /// The time after which the unit dies in the death zone; double.MaxValue means that no
    /// countdown runs.
    /// </summary>
    private double m_DeathZoneKillTime;

    /// <summary>Once in a life; its listeners are forgotten with it.</summary>
    public event Action<CastleRaidUnit>? OnDeathEvent;

    public CastleRaidUnitsSquad Squad { get; private set; } = null!;
    public int TeamId => Squad.TeamId;
    public Vector2 Place => Position.AsVector2();
    public bool IsAlive { get; private set; }
    public bool HasValidTarget => m_TargetUnit is { IsAlive: true };
    public int Health { get; private set; }

    /// <summary>Worn down by the damage that it takes.</summary>
    public int AttackDamage { get; private set; }

    public int DamageToStructures => Squad.MobParameters.DamageToStructures;
    public int SpecialDamageToStructures => Squad.MobParameters.SpecialDamageToStructures;

    /// <summary>The living unit that a collider belongs to, if any.</summary>
    public static CastleRaidUnit? Of(Thing other) =>
        other.Layer == LayerNumber.Guy && other.Get<CastleRaidUnit>() is { IsAlive: true } unit ? unit : null;

    /// <summary>
    /// Starts every life, including those after pooling, so health, attack, force and death timer
    /// are set afresh here. Freeing the body and dropping the old target is left to
    /// CleanBeforePooling.
    /// </summary>
    public void Init(CastleRaidUnitsSquad squad, Vector2 place)
    {
        var mob = squad.MobParameters;
        // TeamId reads through Squad, so this must come before SetData asks for it.
        Squad = squad;
        IsAlive = true;
        Health = mob.Health;
        AttackDamage = mob.DamageToUnits;
        m_Body.JumpTo(place);
        m_Body.Force = m_InitialVelocity = squad.SquadDefaultVelocity * mob.SpeedModifier;
        m_FollowingTargetVelocity = squad.SquadAttackEngageVelocity * mob.SpeedModifier;
        m_DeathZoneKillTime = double.MaxValue;
        // An animator that is already set up keeps its look, whatever the new mob brings.
        if (!m_UnitAnimator3D.IsSetup && mob.VisualDefinition is { } look)
        {
            m_UnitAnimator3D.SetData(TeamId, UnitType.NORMAL, m_VisualParent, look, EUnitAnimationState.Run);
            m_UnitAnimator3D.SetShadowVisibility(false);
        }
        m_UnitAnimator3D.PlayAnimationState(EUnitAnimationState.Run);
        m_Rotator.Init(squad.SquadRestDirection);
    }

    public void SetTarget(CastleRaidUnit target) => m_TargetUnit = target;

    public void OnTouch(Collider2D other)
    {
        if (!IsAlive || Of(other) is not { } enemy || enemy.TeamId == TeamId)
            return;
        // Read before the blow, which wears down the enemy's attack. Say this unit has attack 3
        // and health 5, and the enemy 2 and 2: the enemy dies, yet its answer of 2 still lands and
        // leaves this unit with health 3 and attack 1.
        int answer = enemy.AttackDamage;
        AttackUnit(enemy, AttackDamage);
        enemy.AttackUnit(this, answer);
    }

    public void AttackUnit(CastleRaidUnit other, int damage)
    {
        other.ReceiveDamage(damage, DamageSource.Mob);
        m_Effects.Play(AttackEffect, m_VisualParent.Position);
        Sound.Post(AttackSound);
    }

    public void ReceiveDamage(int damage, DamageSource source)
    {
        if (!IsAlive)
            return;
        Health -= damage;
        // However much damage comes in, an attack of at least 1 remains.
        AttackDamage = Math.Max(1, AttackDamage - damage);
        if (source is DamageSource.Champion or DamageSource.Ultimate)
            m_UnitAnimator3D.PlayUnitAnimation(EAnimType.BigAttacked);
        m_UnitAnimator3D.PlayUnitAnimation(EAnimType.Attacked);
        if (Health <= 0)
            Die(DeathAnimationDuration);
    }

    /// <summary>
    /// Ends the life once; a second call returns at the guard, so the squad and the listeners hear
    /// of one death only.
    /// </summary>
    public void Die(float timeToDisappear)
    {
        if (!IsAlive)
            return;
        // Cleared before anyone is told, so that Of and HasValidTarget already reject the unit
        // while the squad and the listeners react.
        IsAlive = false;
        Health = 0;
        m_TimeToDisappear = timeToDisappear;
        m_Body.Fixed = true;
        m_Body.Velocity = default;
        Squad.OnUnitDied(this);
        OnDeathEvent?.Invoke(this);
        // Without this, listeners from this life would also hear of the death in the next one,
        // since the object is reused.
        OnDeathEvent = null;
    }

    /// <summary>Who stands still in the death zone for so long is lost.</summary>
    public void UpdateDeathZoneState(bool isInDeathZone, float timeToDie) =>
        m_DeathZoneKillTime =
            isInDeathZone && m_Body.Velocity.Length() <= Standing ? Math.Min(m_DeathZoneKillTime, Time.Now + timeToDie) : double.MaxValue;

    /// <summary>
    /// Undoes what Init does not: the body that Die fixed is freed, and the target is let go.
    /// </summary>
    public void CleanBeforePooling()
    {
        m_UnitAnimator3D.Reset();
        m_Body.Fixed = false;
        m_TargetUnit = null;
    }

    protected override void Build(Builder b) =>
        b.Layer(LayerNumber.Guy)
            .With<Collider2D>(collider => collider.Radius = Radius)
            .With(out m_Body, body => body.Drag = Drag)
            .With(out m_UnitAnimator3D)
            .Use(out m_Rotator)
            .SpriteRenderer("dig/shadow", shadow => shadow.LocalPosition = new(-0.18f, -0.28f, SandView.Depth - 0.1f));

    protected override void OnCreate()
    {
        // Toys are taller than their bodies; each at a depth of its own, they overlap instead of growing into each other.
        m_VisualParent = new Node("Visual", m_Rotator)
        {
            LocalPosition = new(0, -0.33f, Rng.Float(-0.6f, -0.2f)),
            LocalEuler = new(8, 180 + Rng.Float(-22, 22), 0),
            Scale = new(0.74f),
        };
        // Subscribed here and not in Init, which runs for every life and would add one more
        // handler each time.
        m_Rotator.IdleChanged += isIdle => m_UnitAnimator3D.PlayAnimationState(isIdle ? EUnitAnimationState.Idle : EUnitAnimationState.Run);
    }

    protected override void OnStep()
    {
        if (!IsAlive)
        {
            // Die sets the time and this counts it down. After Die(0) the very next step falls
            // below zero and hands the unit back.
            m_TimeToDisappear -= Time.Delta;
            if (m_TimeToDisappear < 0)
                Squad.OnUnitDisappear(this);
            return;
        }
        m_Rotator.UpdateRotation(m_Body.Velocity);
        // A dead target is let go, so that it is not chased again when the pool gives it a new
        // life. The force then falls back to the default push.
        if (!HasValidTarget)
            m_TargetUnit = null;
        m_Body.Force = m_TargetUnit is null ? m_InitialVelocity + Drift() : Num.Unit(m_TargetUnit.Place - Place) * m_FollowingTargetVelocity;
        if (m_DeathZoneKillTime < Time.Now)
            Die(0);
    }

    /// <summary>
    /// A force along X only, and none unless the squad wants it and the unit is slow, above all
    /// sideways. It grows with the distance to the centre: with the default values, a unit 1 to the
    /// left gets 5 * 0.5 = 2.5 to the right, and from a distance of 2 on the full 5.
    /// </summary>
    private Vector2 Drift()
    {
        var velocity = m_Body.Velocity;
        if (!Squad.UseCenterGravityForce || MathF.Abs(velocity.X) >= Standing || velocity.Length() >= MovementSpeedToGravitateToCenter)
            return default;
        return new(CenterGravitationForce * Math.Clamp((Squad.CenterPosition.X - Place.X) / DistanceToMaxCenterGravitationForce, -1, 1), 0);
    }
}
