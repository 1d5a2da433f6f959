namespace Tumbrix.Progression;

/// <summary>Shows how a reward arrives: a counter to which it flies, or a screen that presents it.</summary>
public interface IRewardReceiver
{
    /// <param name="origin">Where on the screen it was won.</param>
    /// <param name="onIndividualParticleDone">With what each piece brought.</param>
    /// <param name="onAllParticlesDone">Exactly once.</param>
    void ReceiveParticles(
        Vector3 origin,
        RewardTypeDefinition rewardTypeDefinition,
        int amount,
        Action<int>? onIndividualParticleDone,
        Action onAllParticlesDone
    );
}
