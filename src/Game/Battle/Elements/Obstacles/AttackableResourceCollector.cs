namespace Tumbrix.Battle;

/// <summary>Gives bricks for every hit on the attackable beside it.</summary>
public sealed class AttackableResourceCollector : ResourceCollector
{
    private Attackable? m_Attackable;

    protected override void OnCreate()
    {
        m_Attackable = Get<Attackable>();
        m_Attackable?.OnTakenDamage += GiveResources;
    }

    protected override void OnDestroy() => m_Attackable?.OnTakenDamage -= GiveResources;
}
