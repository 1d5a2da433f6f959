using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>A further shape by which the champion can be hit: for one who is longer than he is wide.</summary>
public abstract class ChampionPassiveExtraTrigger<T> : ChampionPassiveController
    where T : GeoTrigger, new()
{
    private T m_TriggerBridge = null!;
    private GenerationalId m_EntityId = GenerationalId.Invalid;

    protected override void Build(Builder b) => b.With(out m_TriggerBridge, Describe);

    protected abstract void Describe(T trigger);

    public override void Init(ChampionData championData, UnitOpti unit)
    {
        m_EntityId = unit.Id;
        // Only the other side's units hit him.
        m_TriggerBridge.CanInteractWithAlly = unit.TeamId != 0;
        m_TriggerBridge.CanInteractWithEnemy = unit.TeamId == 0;
        m_TriggerBridge.SetActive(true);
        GameController.RegisterAttackableTrigger(m_EntityId, m_TriggerBridge, isLinkedToUnit: true);
        UpdatePassive();
    }

    public override void Deinit()
    {
        m_TriggerBridge.SetActive(false);
        GameController.UnregisterAttackableTrigger(m_EntityId);
        m_EntityId = GenerationalId.Invalid;
    }

    public override void UpdatePassive()
    {
        if (m_TriggerBridge.TakeUpdate())
            GameController.UpdateTrigger(m_EntityId, m_TriggerBridge.IsActive, m_TriggerBridge.Shape);
    }
}
