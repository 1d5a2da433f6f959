using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>A reward of the bar that is no coins jumps forward, so that the player sees what he has won.</summary>
public sealed class EndLevelSequenceCollect : Component
{
    private const float Seconds = 1.1f;

    private RewardView m_Reward = null!;

    protected override void Build(Builder b) =>
        b.Size(300, 320)
            .Panel("tile")
            .Use(out m_Reward, view => (view.Side, view.IsOnPaper) = (230, true))
            .Clip("Collect", Seconds, k =>
                k.ScaleTo(1, Ease.OutBack, from: 0, seconds: 0.3f).ScaleTo(0, Ease.InBack, from: 1, at: Seconds - 0.25f, seconds: 0.24f)
            );

    /// <summary>Ends when it is gone.</summary>
    public IEnumerator<Wait> TriggerCollectAnimation(RewardDefinition reward)
    {
        m_Reward.SetReward(reward);
        Sound.Post("star", this);
        yield return Anim.Play("Collect");
        Node.Destroy();
    }
}
