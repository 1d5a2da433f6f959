/*
 * Shows the free or the premium reward of one season step and handles taps on it. Init stores the
 * step and the callback for locked rewards, and Refresh derives the whole look from the manager,
 * so it can be repeated after any claim. The plate and its claim button share OnPressed, which
 * either runs the callback or claims the reward and plays the effects.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>One side of one tier. A tap claims it, or leads to the pass.</summary>
public sealed class SeasonRewardSlot : Component
{
    private const float Width = 372,
        Height = 178;

    /// <summary>
    /// Must be set before Init, because Refresh picks the reward and the plate by it.
    /// </summary>
    public bool IsPremium;

    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    [Inject]
    private RewardsEmitter m_RewardsEmitter = null!;

    private Button m_Plate = null!,
        m_Claim = null!;
    private RewardView m_Reward = null!;
    private Text m_Amount = null!;
    private Node m_Ring = null!,
        m_Check = null!;
    private Image m_Lock = null!;
    private SeasonStepDefinition? m_Step;
    private Action? m_OnLockedCallback;

    protected override void Build(Builder b) =>
        b.Size(Width, Height)
            .PressablePlate(out m_Plate, c =>
                c.ReadyRing(out m_Ring, radius: 36)
                    .Piece(out m_Reward, x => x.Side = 136, at: new(24, -14), pin: Align.TopLeft)
                    .Label(out m_Amount, "paper-title", "", Align.Left, size: new(170, 130), at: new(170, 5), pin: Align.Left)
                    .Image(out m_Lock, "icons/lock", size: new(76, 76), at: new(12, 20), pin: Align.TopRight)
                    .CheckMark(out m_Check, 66, at: new(16, 16))
                    .Button(out m_Claim, "low-confirm", Localization.GetTranslation("Kit_Claim"), at: new(40, -34), pin: Align.Bottom)
            )
            .Clip("Claimable", 1.4f, k => k.PunchScale("Claim", new(0.08f), 1, seconds: 0.6f).Loop());

    protected override void OnCreate()
    {
        m_Plate.OnClick(OnPressed);
        m_Claim.OnClick(OnPressed);
    }

    /// <param name="lockedCallback">Without one the slot is only looked at.</param>
    public void Init(SeasonStepDefinition? step, Action? lockedCallback)
    {
        m_Step = step;
        m_OnLockedCallback = lockedCallback;
        Refresh();
    }

    public void Refresh()
    {
        var reward = m_Step is null ? null : m_SeasonsManager.GetReward(m_Step, IsPremium);
        // Without a step, or without a reward on this side, the slot vanishes and keeps its old
        // contents unseen.
        Active = reward is not null;
        if (reward is null)
            return;
        // The lock depends on the pass alone, so premium rewards of tiers not yet reached show it
        // too.
        bool isClaimed = m_SeasonsManager.IsRewardClaimed(m_Step!.Tier, IsPremium),
            isLocked = IsPremium && !m_SeasonsManager.HasPremium;
        m_Reward.SetReward(reward);
        // The amount stands in the slot's own label, so the one in the reward view is emptied.
        m_Reward.SetAmount("");
        m_Amount.Value = reward.RewardTypeDef!.RewardAmountText(reward.Amount);
        m_Amount.Size = reward.RewardTypeDef.RewardType.UnlocksContent() ? 36 : 46;
        m_Amount.Color = Palette.Of(isClaimed ? "inkSoft" : "ink");
        // Claimed is asked first, so a claimed premium reward loses its gold plate.
        m_Plate.Panel!.Style =
            isClaimed ? "plate-own"
            : IsPremium ? "plate-gold"
            : "plate";
        m_Plate.Panel.Face = m_SeasonsManager.SeasonVisualConfig.RewardBackground(IsPremium, isClaimed);
        // Null takes the claimed look off again when the slot is filled with another step.
        m_Reward.CurrentIcon.Material = isClaimed ? m_SeasonsManager.SeasonVisualConfig.ClaimedRewardsMaterial : null;
        m_Lock.Active = isLocked;
        m_Check.Active = isClaimed;
        // Marks a reached tier that is not claimed, locked or not: at reward tier 5, an unclaimed
        // tier 4 has the ring and tier 6 has not.
        m_Ring.Active = !isClaimed && m_Step.Tier <= m_SeasonsManager.CurrentRewardTier;
        m_Claim.Active = m_OnLockedCallback is not null && m_SeasonsManager.CanBeClaimed(m_Step.Tier, IsPremium);
        // Reads as claimable, or locked with a callback. With no callback both sides are false,
        // and the plate cannot be pressed.
        m_Plate.Enabled = m_Claim.Active || isLocked && m_OnLockedCallback is not null;
        Anim.Set("Claimable", m_Claim.Active);
    }

    private void OnPressed()
    {
        // The lock set by Refresh decides the way. A locked plate is enabled only with a callback,
        // so the callback is not null here.
        if (m_Lock.Active)
            m_OnLockedCallback!();
        else if (m_SeasonsManager.CanBeClaimed(m_Step!.Tier, IsPremium))
            ClaimReward(m_Step);
    }

    private void ClaimReward(SeasonStepDefinition step)
    {
        // The claim comes before the effects. Only Refresh turns the check mark on, and
        // SeasonRewardProgress refreshes its steps on OnRewardClaimed.
        m_SeasonsManager.ClaimReward(step, IsPremium);
        m_Check.PopUp();
        Sound.Post("star", this);
        // The reward is not null here, because Refresh hides a slot that has none.
        m_RewardsEmitter.EmitParticles(m_SeasonsManager.GetReward(step, IsPremium)!, m_Reward.RewardIconPosition);
    }
}
