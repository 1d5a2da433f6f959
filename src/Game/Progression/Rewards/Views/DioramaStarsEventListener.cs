/*
 * Turns a finished segment or a finished diorama into stars. Both handlers hand a fixed amount to
 * Give, which books the reward with the manager before it lets the same amount fly.
 */
namespace Tumbrix.Progression;

/// <summary>Whoever builds up his base wins stars, which fly from the place that he has finished.</summary>
public sealed class DioramaStarsEventListener(RewardsManager rewards, RewardsEmitter emitter)
{
    private const int SegmentCompleteStarsReward = 10,
        DioramaCompleteStarsReward = 30;

    private readonly StarsRewardDefinition m_Stars = Content.Get<StarsRewardDefinition>("rewards/stars")!;

    public void OnSegmentCompleted(Vector3 worldPosition) => Give(SegmentCompleteStarsReward, worldPosition);

    public void OnDioramaCompleted(Vector3 worldPosition) => Give(DioramaCompleteStarsReward, worldPosition);

    private void Give(int stars, Vector3 worldPosition)
    {
        var reward = new RewardDefinition(m_Stars, stars);
        rewards.GiveReward(reward, EGameLocation.building_complete);
        // The world position becomes a screen point with its depth set to zero. Without a main
        // camera the stars start from the zero vector, but the reward is given all the same.
        emitter.EmitParticles(reward, Camera.Main is { } camera ? camera.ToScreen(worldPosition) with { Z = 0 } : default);
    }
}
