/*
 * Shows one event reward as a tile that pops up and counts to its sum. Reward has to be set before
 * OnCreate, which reads its icon and amount and hides the tile with a scale of zero. AnimateAmount
 * brings the tile in and applies the event's own multiplier; ShowMultipliedResult builds on the
 * sum it leaves, so it belongs after it.
 */
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>What a level brought in for an event. The event may multiply it by itself, before any video does.</summary>
public sealed class ExternalRewardElement : Component
{
    public CollectedResourceReward Reward = null!;
    public string UpdateSfxEvent = "star";

    private Image m_Icon = null!;
    private Text m_AmountText = null!;
    private MultiplierLabel m_Multiplier = null!;
    private int m_Amount;
    private float m_CurrentMultiplier = 1;

    protected override void Build(Builder b) => b.RewardTile(out m_Icon, out m_AmountText, out m_Multiplier);

    protected override void OnCreate()
    {
        m_Icon.Sprite = Reward.Icon;
        Scale = default;
        m_Amount = Reward.Amount;
    }

    public IEnumerator<Wait> AnimateAmount(float seconds)
    {
        ScaleTo(1, 0.25f).Ease(Ease.OutBack);
        Sound.Post(UpdateSfxEvent, this);
        yield return Count(seconds);
        if (Reward.DefaultMultiplier <= 1)
            yield break;
        yield return Wait.Seconds(seconds);
        ShowMultiplier(Reward.DefaultMultiplier);
        // The new sum is counted from 0 again: 10 with a default multiplier of 1.5 runs up to 10,
        // and after a pause from 0 to 15.
        m_Amount = Num.Round(Reward.DefaultMultiplier * m_Amount);
        yield return Count(seconds);
        yield return Wait.Seconds(seconds);
    }

    /// <summary>What a video multiplies; some events keep out of it.</summary>
    public void ShowMultipliedResult(float multiplier)
    {
        if (!Reward.IsMultiplicative)
            return;
        ShowMultiplier(multiplier);
        m_AmountText.Value = NumberAbbreviation.SimpleFormat(Num.Round(m_Amount * multiplier));
    }

    private void ShowMultiplier(float multiplier)
    {
        // The label shows the product of all multipliers so far: 1.5 from the event and 2 from a
        // video give x3, while the sum for the video is taken from an m_Amount that holds the 1.5
        // already.
        m_CurrentMultiplier *= multiplier;
        m_Multiplier.Show(m_CurrentMultiplier);
    }

    private Tween Count(float seconds) =>
        Tween.Value(0, m_Amount, seconds, shown => m_AmountText.Value = NumberAbbreviation.SimpleFormat((int)MathF.Round(shown)), owner: this);
}
