namespace Tumbrix.Progression;

/// <summary>For things that have no counter on the page: it shows itself while they fly in, and counts them.</summary>
public abstract class ArrivalsCollector : BaseCollector
{
    private int m_Arriving;

    protected ArrivalsCollector() => AlwaysVisible = false;

    protected override int Amount => m_Arriving;

    public override void ReceiveParticles(
        Vector3 origin,
        RewardTypeDefinition rewardTypeDefinition,
        int amount,
        Action<int>? onIndividualParticleDone,
        Action onAllParticlesDone
    )
    {
        m_Arriving = amount;
        ShowIcon(rewardTypeDefinition.Icon);
        Emitter.Picture = rewardTypeDefinition.Icon;
        base.ReceiveParticles(origin, rewardTypeDefinition, amount, onIndividualParticleDone, onAllParticlesDone);
    }
}
