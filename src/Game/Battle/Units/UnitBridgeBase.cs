using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Cleaned when it goes back into its pool.</summary>
public interface IPooleable
{
    void CleanBeforePooling();
}

/// <summary>
/// The scene object of a unit. The world decides velocities, damage and deaths; physics moves the body.
/// Before each tick the place is copied into the world, after it the velocity back onto the body.
/// </summary>
public abstract class UnitBridgeBase : Component, IUnitBridge, IPooleable
{
    /// <summary>Metres a second.</summary>
    private const float ThrowUp = 5;

    private GenerationalId m_UnitDataId = GenerationalId.Invalid;

    /// <summary>A champion has felled a unit: that fills the ultimate.</summary>
    public static Signal<ChampionUltimateFillsEvent> OnUnitKilledByChampion { get; } = new();

    public GroundBody RigidbodyComponent = null!;

    public bool IsAliveInWorld { get; private set; }

    /// <summary>Its last blow sent it flying.</summary>
    protected bool IsThrown { get; private set; }

    /// <summary>Empty where it has none of its own.</summary>
    public string FallSound { get; protected set; } = "";

    public int OriginalTeamId { get; private set; }

    public int TeamId { get; private set; }

    public GenerationalId UnitDataId => m_UnitDataId;

    public UnitOpti Data => GameController.GetUnit(m_UnitDataId.EntityId);

    /// <summary>Dead, and its last act is over.</summary>
    public abstract bool ShouldDisappear { get; }

    /// <summary>Dead: left out of the copies to and from the world.</summary>
    public abstract bool IsDead { get; }

    bool IUnitBridge.Exists => Alive;

    protected MovementOpti Movement => MovementController.GetMovementComponent(m_UnitDataId);

    public void Place(Vector3 position, int layer, float colliderRadius)
    {
        Position = position;
        if (Layer != layer)
            SetLayer(layer);
        RigidbodyComponent.Radius = colliderRadius;
    }

    /// <summary>At once, without touching the gates on the way.</summary>
    public void WarpTo(Vector3 position)
    {
        Position = position;
        GameController.WarpUnit(m_UnitDataId, position);
    }

    public void SetScale(float scale) => Scale = new Vector3(scale);

    public void SetComponents(GenerationalId unitDataId, UnitData unitData)
    {
        IsAliveInWorld = true;
        m_UnitDataId = unitDataId;
        var unit = Data;
        OriginalTeamId = unit.OriginalTeamId;
        TeamId = unit.TeamId;
        RigidbodyComponent.Fixed = false;
        RigidbodyComponent.Enabled = true;
        SetComponentsInternal(unitData);
    }

    public void Die(DeathAnim deathAnim)
    {
        var movement = Movement;
        movement.BaseSpeed = 0;
        MovementController.SetMovementComponent(m_UnitDataId, movement);
        MovementController.ComputeUnitVelocity(m_UnitDataId);
        // Who was knocked back flies on; all others stop where they fell, and bar nobody's way: a crowd would jam behind its dead.
        IsThrown = false;
        foreach (var boost in movement.Boosts)
            IsThrown |= boost.BoostSource.ShouldContinueBoostingWhenUnitDies();
        if (IsThrown)
            RigidbodyComponent.Velocity = Movement.Velocity + new Vector3(0, ThrowUp, 0);
        else
            RigidbodyComponent.Enabled = false;
        IsAliveInWorld = false;
        DieInternal(deathAnim);
    }

    public void UpdateComponentData(float deltaTime, Vector3 unitPos)
    {
        if (!IsAliveInWorld)
            return;
        GameController.MoveUnit(m_UnitDataId, unitPos);
        UpdateComponentDataInternal(deltaTime);
    }

    public void UpdateUnitFromComponentsData()
    {
        RigidbodyComponent.Velocity = Movement.Velocity;
        UpdateUnitFromComponentsDataInternal();
    }

    public void CleanBeforePooling()
    {
        RigidbodyComponent.Enabled = false;
        CleanBeforePoolingInternal();
        GameController.AddUnitToReusePool(m_UnitDataId);
        IsAliveInWorld = false;
    }

    public virtual void OnPortalIn() { }

    public virtual void OnPortalOut() { }

    public virtual void OnTurbo() { }

    public virtual void OnBlobed(int blobTeamId) { }

    public virtual void OnMultiplied() { }

    public virtual void OnAttacked(int damage, DamageSource damageSource, DamageType damageType, int attackedByTeam)
    {
        if (!IsAliveInWorld || damageSource != DamageSource.Champion || !OnUnitKilledByChampion.IsHeard)
            return;
        var life = GameController.GetAttackable(m_UnitDataId.EntityId);
        if (life.CurrentLife <= 0 && !life.IsDeathProtected)
            OnUnitKilledByChampion.Invoke(new(1, Position, attackedByTeam));
    }

    public virtual void OnModifierApplied(UnitModifierType modifierType) { }

    public virtual void OnModifierRemoved(UnitModifierType modifierType) { }

    protected abstract void SetComponentsInternal(UnitData unitData);

    protected virtual void DieInternal(DeathAnim deathAnim) { }

    protected virtual void UpdateComponentDataInternal(float deltaTime) { }

    protected virtual void UpdateUnitFromComponentsDataInternal() { }

    protected abstract void CleanBeforePoolingInternal();
}

/// <summary>Something that fills the ultimate of a team, and where it happened.</summary>
public readonly record struct ChampionUltimateFillsEvent(float Increments, Vector3 WorldPosition, int TeamId);
