using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Makes the units of his side strong while they are near him.</summary>
public sealed class ChampionPassiveStrengthArea : ChampionPassiveController, IReadsChampionSkill
{
    public float Radius = 5;

    private readonly CircleColliderData m_CircleColliderData = new();
    private readonly List<IUnitCommand> m_UnitCommands = [];
    private int m_TeamId;
    private bool m_Enabled;

    ChampionSkillType IReadsChampionSkill.SkillType => ChampionSkillType.Passive;

    public override void Init(ChampionData championData, UnitOpti unit)
    {
        var skill = championData.SkillOf(ChampionSkillType.Passive);
        Active = m_Enabled = skill.Enabled(championData.Level);
        if (!m_Enabled)
            return;
        m_TeamId = unit.TeamId;
        m_UnitCommands.Clear();
        m_UnitCommands.Add(new ApplyModifierCommand(new StrengthModifier(skill.StatForLevel(championData.Level), 0, unit.Id.EntityId)));
    }

    public override void Deinit() => m_UnitCommands.Clear();

    public override void UpdatePassive()
    {
        if (!m_Enabled)
            return;
        m_CircleColliderData.Refresh(Position.xz(), Radius);
        GameController.ApplyCommandsToAllUnitsInside(allyUnits: m_TeamId == 0, m_UnitCommands, m_CircleColliderData);
    }
}
