using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>He gives his life for a structure that is already beaten and still stands: there his last blow counts most.</summary>
public sealed class ChampionKamikazePassive : ChampionPassiveController
{
    private ChampionTargetDetector m_ChampionTargetDetector = null!;
    private GenerationalId m_GenerationalId = GenerationalId.Invalid;
    private int m_TeamId;

    public override void Init(ChampionData championData, UnitOpti unit)
    {
        m_ChampionTargetDetector = Above<ChampionBridge>()!.Below<ChampionTargetDetector>()!;
        m_GenerationalId = unit.Id;
        m_TeamId = unit.TeamId;
    }

    public override void Deinit() { }

    public override void UpdatePassive()
    {
        if (IsAttackingSpecialAttackable())
            GameController.InflictDamageToUnit(m_GenerationalId, m_TeamId, int.MaxValue, DamageSource.Champion, DamageType.ChampionAttack);
    }

    public bool IsAttackingSpecialAttackable()
    {
        var movement = MovementController.GetMovementComponent(m_GenerationalId);
        return movement.HasTarget
            && GameController.GetAttackable(movement.TargetEntityId) is { CurrentLife: <= 0, ShouldReceiveSpecialDamageOnDeath: true }
            && m_ChampionTargetDetector.ExistsStructureInArea();
    }
}
