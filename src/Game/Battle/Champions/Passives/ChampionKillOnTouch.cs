using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The player ends his champion with a tap. It needs a collider on the same node.</summary>
public sealed class ChampionKillOnTouch : ChampionPassiveController, IClick
{
    private GenerationalId m_UnitId = GenerationalId.Invalid;
    private int m_TeamId;
    private bool m_IsActive;

    public override void Init(ChampionData championData, UnitOpti unit)
    {
        m_UnitId = unit.Id;
        m_TeamId = unit.TeamId;
        m_IsActive = m_TeamId == 0;
    }

    public override void Deinit() => m_IsActive = false;

    public override void UpdatePassive() { }

    public void OnClick(Pointer pointer)
    {
        if (!m_IsActive || GameController.GetUnit(m_UnitId) is null)
            return;
        m_IsActive = false;
        GameController.InflictDamageToUnit(m_UnitId, m_TeamId, int.MaxValue, DamageSource.Champion, DamageType.ChampionAttack);
    }
}
