using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The scene object of a mob or a giant. It is pooled, and keeps the model of its first life.</summary>
public sealed class MobBridge : UnitBridgeBase
{
    /// <summary>How far the model turns towards its heading in one tick: a crowd that turns at once looks like one body.</summary>
    private const float TurnPerTick = 0.2f;

    /// <summary>One that was struck away is seen until it comes down, heels over head.</summary>
    private const float FlightSeconds = 0.55f;

    /// <summary>In mobs: a giant ploughs through a crowd.</summary>
    private const float GiantMass = 15;

    /// <summary>Metres that a copy leaps out of its gate: most of them little, a few high over the crowd.</summary>
    private const float LowestLeap = 0.25f,
        HighestLeap = 5.5f;

    /// <summary>A toy that is pressed back past its line is seen on the heads of the crowd before it: for each metre so much further ahead, and never higher than this.</summary>
    private const float HeapDepth = 0.45f,
        HeapHeight = 1;

    /// <summary>The enemy's heap is lower, or it would hide his towers. Its edge is spread over so many metres, or it would look cut off.</summary>
    private const float EnemyHeapHeight = 0.35f,
        EnemyHeapFringe = 2.5f;

    private Node m_Visual3DParent = null!;
    private UnitOptiBridge3D m_Unit3D = null!;
    private GiantFlagController? m_CachedFlag;
    private CrowdController? m_CrowdController;
    private GameControllerBridge m_Driver = null!;
    private bool m_IsWaitingToDisappear,
        m_NeedToPlayMultiplyFX;
    private double m_TimeOfDeath = -1;

    public override bool ShouldDisappear => m_IsWaitingToDisappear && Time.Now > m_TimeOfDeath;

    public override bool IsDead => m_IsWaitingToDisappear;

    /// <summary>Neighbouring ids get unlike parts of 1, and the game's luck is left alone.</summary>
    private float Luck => UnitDataId.EntityId * 0.618034f % 1;

    protected override void Build(Builder b) =>
        b.With(out RigidbodyComponent, body => body.Enabled = false).Child(out m_Visual3DParent, v => v.With(out m_Unit3D));

    public void SetDependencies(GameControllerBridge driver) => m_Driver = driver;

    /// <summary>Gives it the model that it keeps.</summary>
    public void Dress(int teamId, UnitType type, MobData data)
    {
        if (!m_Unit3D.IsSetup)
            m_Unit3D.SetData(teamId, type, m_Visual3DParent, data.VisualDefinition, EUnitAnimationState.Run);
        m_Unit3D.Paint(teamId, type);
    }

    protected override void SetComponentsInternal(UnitData unitData)
    {
        m_CrowdController = m_Driver.Units.GetCrowdController(TeamId);
        m_Visual3DParent.Rotation = Num.Look(Movement.DefaultDirection, Vector3.UnitY, Quaternion.Identity);
        m_IsWaitingToDisappear = false;
        m_TimeOfDeath = -1;
        var type = Data.Type;
        RigidbodyComponent.Mass = type == UnitType.GIANT ? GiantMass : 1;
        Dress(TeamId, type, (MobData)unitData);
        FallSound = ((MobData)unitData).VisualDefinition.FallSound;

        // One giant of each enemy side carries its flag.
        if (type != UnitType.GIANT || TeamId == 0 || m_CrowdController is not { HasFlagBearer: false })
            return;
        m_CrowdController.HasFlagBearer = true;
        m_CachedFlag = Create<GiantFlagController>(m_Unit3D.FlagRoot);
        m_CachedFlag.TeamId = TeamId;
    }

    /// <summary>To be seen only: for the world it walks from the first moment.</summary>
    public void DropFrom(float height) => m_Unit3D.DropFrom(height / m_Visual3DParent.Scale.Y);

    /// <summary>To be seen only: so many metres high, after so many seconds.</summary>
    public void Hop(float height, float after) => m_Unit3D.Hop(height, after);

    protected override void DieInternal(DeathAnim deathAnim)
    {
        m_CrowdController?.OnUnitDeath(this);
        m_IsWaitingToDisappear = true;
        m_TimeOfDeath = m_CrowdController is { DisableDeathTheatrics: false } crowd
            ? Time.Now + (IsThrown ? FlightSeconds : crowd.CurrentTimeBeforeDeath)
            : -1;
        if (IsThrown && m_TimeOfDeath >= 0)
            m_Unit3D.Tumble(FlightSeconds);
    }

    public override void OnPortalIn()
    {
        m_Unit3D.PlayUnitAnimation(EAnimType.PortalIn);
        m_Unit3D.SetShadowVisibility(false);
    }

    public override void OnPortalOut()
    {
        m_Unit3D.PlayUnitAnimation(EAnimType.PortalOut);
        m_Unit3D.SetShadowVisibility(true);
    }

    public override void OnTurbo() => m_Unit3D.PlayUnitAnimation(EAnimType.Turbo);

    public override void OnBlobed(int blobTeamId) => m_Unit3D.PlayUnitAnimation(blobTeamId != 0 ? EAnimType.BlobedByEnemy : EAnimType.BlobedByPlayer);

    public override void OnMultiplied() => m_NeedToPlayMultiplyFX = true;

    public override void OnAttacked(int damage, DamageSource damageSource, DamageType damageType, int attackedByTeam)
    {
        base.OnAttacked(damage, damageSource, damageType, attackedByTeam);
        m_Unit3D.PlayUnitAnimation(damageType == DamageType.ChampionAttack ? EAnimType.BigAttacked : EAnimType.Attacked);
        m_CrowdController?.OnUnitHit(this);
    }

    public override void OnModifierApplied(UnitModifierType modifierType) => m_Unit3D.PlayUnitModifierAnimation(LookOf(modifierType));

    public override void OnModifierRemoved(UnitModifierType modifierType) => m_Unit3D.StopUnitModifierAnimation(LookOf(modifierType));

    protected override void UpdateUnitFromComponentsDataInternal()
    {
        var rotation = m_Visual3DParent.Rotation;
        m_Visual3DParent.Rotation = Quaternion.Slerp(rotation, Num.Look(Movement.Direction, Vector3.UnitY, rotation), TurnPerTick);
        ClimbTheHeap();
        if (!m_NeedToPlayMultiplyFX)
            return;
        m_NeedToPlayMultiplyFX = false;
        m_Unit3D.Leap(Num.Lerp(LowestLeap, HighestLeap, MathF.Pow(Luck, 4)));
        m_CrowdController?.OnUnitMultiply(this);
    }

    /// <summary>A flood presses its last toys back around the cannon or the towers, which would drown in them. They are seen climbing on the crowd before it instead.</summary>
    private void ClimbTheHeap()
    {
        var (edge, fringe, height) = TeamId == 0 ? (m_Driver.MuzzleLine, 0, HeapHeight) : (m_Driver.TowerLine, EnemyHeapFringe, EnemyHeapHeight);
        if (edge is not { } line)
            return;
        float behind = -Plane.DotCoordinate(line, Position) - fringe * Luck;
        if (behind > 0)
            m_Visual3DParent.Position = Position + line.Normal * (behind * (1 + HeapDepth)) + Vector3.UnitY * MathF.Min(behind, height);
        else if (m_Visual3DParent.LocalPosition != default)
            m_Visual3DParent.LocalPosition = default;
    }

    private void DropFlag()
    {
        if (m_CachedFlag is null)
            return;
        m_CrowdController!.HasFlagBearer = false;
        m_CachedFlag.Destroy();
        m_CachedFlag = null;
    }

    protected override void CleanBeforePoolingInternal()
    {
        DropFlag();
        m_CrowdController = null;
        m_NeedToPlayMultiplyFX = false;
        Scale = Vector3.One;
        m_Visual3DParent.LocalPosition = default;
        m_Unit3D.Reset();
    }

    private static EModifierType LookOf(UnitModifierType modifierType) =>
        modifierType switch
        {
            UnitModifierType.RageModifier => EModifierType.Rage,
            UnitModifierType.StrengthModifier => EModifierType.Strength,
            _ => throw new ArgumentOutOfRangeException(nameof(modifierType), modifierType, null),
        };
}
