/*
 * Keeps two amounts apart: the one it was told, and the animated one on the bar. Init sets both at
 * once; SetCurrentAmount and AddAmount change only the first, and OnUpdate lets the second glide
 * after it. When the glide fills the bar, OnUpdate calls TierUp, or raises OnBarFull once the last
 * tier is behind it. TierUp can also be called from outside, as SeasonProgressBar does when a tier
 * is claimed.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The points of one tier after the other. What it shows glides after what it is told.</summary>
public sealed class TierProgressBar : Component
{
    private const float SmoothSeconds = 0.25f,
        TierUpSeconds = 0.45f;

    public float SecondsToFillOneTier = 1;

    private FillBar m_Bar = null!;
    private Milestone m_Tier = null!;
    private Func<int, int> m_GetTargetAmountForTier = _ => 1;
    /// <summary>
    /// m_TargetTier is the tier being filled, one above the tier given to Init.
    /// </summary>
    private int m_TargetTier,
        m_MaxTier,
        m_CurrentAmount,
        m_TargetAmount = 1,
        m_WrittenAmount;
    private float m_AnimatedCurrentAmount,
        m_Velocity,
        m_TierUpLeft;

    /// <summary>What is shown has reached the target, and no tier follows by itself.</summary>
    public event Action? OnBarFull;

    /// <summary>
    /// Goes by the amount told, so it can be true while the bar is still gliding.
    /// </summary>
    public bool IsFull => m_CurrentAmount >= m_TargetAmount;

    protected override void Build(Builder b)
    {
        b.Fill()
            .Child("Rim", c => c.Fill(-5).Panel("season-bar-rim"))
            .FillBar(out m_Bar, "sun")
            .Milestone(out m_Tier, height: 88, at: new(26, 0), pin: Align.Right);
        m_Bar.Rect.Fill();
        m_Bar.Label.Size = 32;
    }

    public void Init(int currentTier, int maxTier, int currentAmount, Func<int, int> getTargetAmountForTier)
    {
        m_GetTargetAmountForTier = getTargetAmountForTier;
        m_MaxTier = maxTier;
        m_CurrentAmount = currentAmount;
        m_TierUpLeft = 0;
        // Aim comes before Show, which caps and divides by the target that Aim sets. With 130
        // points for a target of 100 the bar starts full, and OnUpdate then finds nothing to
        // glide.
        Aim(currentTier + 1);
        Show(Math.Min(currentAmount, m_TargetAmount));
    }

    public void SetCurrentAmount(int amount) => m_CurrentAmount = amount;

    /// <summary>Never more than the player has: the bar may have been set to that while this was on its way.</summary>
    public void AddAmount(int amount, int ownedTier, int owned)
    {
        m_CurrentAmount += amount;
        // The cap holds only if the bar is past the owned tier: 80 plus 30 with 100 owned gives
        // 100. A bar still on an earlier tier counts other points than those owned now, so its sum
        // is left alone.
        if (m_TargetTier > ownedTier)
            m_CurrentAmount = Math.Min(m_CurrentAmount, owned);
    }

    /// <summary>Celebrates the tier, then begins the next one with the points that are left over.</summary>
    public void TierUp()
    {
        // The old target is taken off before it is replaced: 130 of 100 leaves 30. Called with
        // fewer points than the target, it leaves 0.
        m_CurrentAmount = Math.Max(0, m_CurrentAmount - m_TargetAmount);
        m_Tier.Show(m_TargetTier, reached: true);
        m_Tier.PopUp();
        Sound.Post("upgrade", this);
        m_TargetTier++;
        m_TargetAmount = m_GetTargetAmountForTier(m_TargetTier);
        m_TierUpLeft = TierUpSeconds;
    }

    protected override void OnUpdate()
    {
        // During the celebration the full bar stands still, although the target already belongs to
        // the next tier. Afterwards Aim shows that tier as not reached, and the bar starts from
        // empty.
        if (m_TierUpLeft > 0)
        {
            m_TierUpLeft -= Time.Delta;
            if (m_TierUpLeft > 0)
                return;
            Aim(m_TargetTier);
            Show(0);
        }
        int goal = Math.Min(m_CurrentAmount, m_TargetAmount);
        if (m_AnimatedCurrentAmount == goal)
            return;
        float next = Spring.Follow(m_AnimatedCurrentAmount, goal, ref m_Velocity, SmoothSeconds, Time.Delta, m_TargetAmount / SecondsToFillOneTier);
        // Snaps as soon as the rounded value is the goal, so 99.6 becomes 100. Without it the
        // exact comparisons above and below might not be met.
        Show(Num.Round(next) == goal ? goal : next);
        if (m_AnimatedCurrentAmount < m_TargetAmount)
            return;
        if (m_TargetTier <= m_MaxTier)
            TierUp();
        else
            OnBarFull?.Invoke();
    }

    private void Aim(int tier)
    {
        m_TargetTier = tier;
        m_TargetAmount = m_GetTargetAmountForTier(tier);
        m_Tier.Show(tier, reached: false);
        m_Velocity = 0;
        // No real amount is -1, so the next Show writes the label even if the number is the same,
        // because the target beside it has changed.
        m_WrittenAmount = -1;
    }

    /// <summary>
    /// The label is written only when the whole number changes, the fill at each call. The target
    /// must not be 0, since the fraction divides by it.
    /// </summary>
    private void Show(float amount)
    {
        m_AnimatedCurrentAmount = amount;
        if (m_WrittenAmount != Num.Round(amount))
        {
            m_WrittenAmount = Num.Round(amount);
            m_Bar.Show(m_WrittenAmount, m_TargetAmount);
        }
        m_Bar.Fraction = amount / m_TargetAmount;
    }
}
