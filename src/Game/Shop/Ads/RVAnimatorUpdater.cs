namespace Tumbrix.Shop;

/// <summary>Plays the clip "isAvailable" of its node while there is a video to watch.</summary>
public sealed class RVAnimatorUpdater : Component
{
    [Inject]
    private IAds m_Ads = null!;

    protected override void OnUpdate() => Anim.Set("isAvailable", m_Ads.IsRewardedAvailable);
}
