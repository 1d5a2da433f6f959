namespace Tumbrix.Progression;

/// <summary>Shows rewards on their way to whoever receives their kind at the moment. The player has them already: nothing here changes what he owns.</summary>
public sealed class RewardsEmitter
{
    private readonly Dictionary<ERewardConfigType, List<IRewardReceiver>> m_Receivers = [];

    public void AddListener(ERewardConfigType rewardType, IRewardReceiver receiver)
    {
        if (!m_Receivers.TryGetValue(rewardType, out var receivers))
            m_Receivers[rewardType] = receivers = [];
        receivers.Add(receiver);
    }

    public void RemoveListener(ERewardConfigType rewardType, IRewardReceiver receiver) => m_Receivers.GetValueOrDefault(rewardType)?.Remove(receiver);

    /// <summary>A kind that once had a receiver still counts.</summary>
    public bool ExistAnyReceiverForRewards(IReadOnlySet<ERewardConfigType> rewardTypes) => rewardTypes.Any(m_Receivers.ContainsKey);

    public void EmitParticles(RewardDefinition reward, Vector3 position, Action<int>? onSingleParticleEnd = null, Action? onAllParticlesEnd = null) =>
        EmitParticles(reward.RewardTypeDef!, reward.Amount, position, onSingleParticleEnd, onAllParticlesEnd);

    /// <summary>The end comes when every receiver that was asked has finished; at once when there is none.</summary>
    public void EmitParticles(
        RewardTypeDefinition rewardType,
        int amount,
        Vector3 position,
        Action<int>? onSingleParticleEnd = null,
        Action? onAllParticlesEnd = null
    )
    {
        var receivers = m_Receivers.GetValueOrDefault(rewardType.RewardType)?.ToArray() ?? [];
        int waiting = receivers.Length;
        if (waiting == 0)
            onAllParticlesEnd?.Invoke();
        foreach (var receiver in receivers)
            receiver.ReceiveParticles(position, rewardType, amount, onSingleParticleEnd, () =>
            {
                if (--waiting == 0)
                    onAllParticlesEnd?.Invoke();
            });
    }
}
