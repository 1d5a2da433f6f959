/*
 * Shows one step of the chain and plays its claim. The popup creates the slot with a size, calls
 * Init once to fill in the rewards and pick the free, paid or video button, and calls SetClaimable
 * when the slot comes first. A press goes back to the popup, which has the manager claim the step
 * and then runs ClaimRewardSequence. That sequence is about what the player sees: the popup
 * destroys the slot after it and moves the others up.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>One step of the chain: its rewards, and beside or below them what it takes. Only the first of a popup can be claimed.</summary>
public sealed class EndlessIapRewardSlot : Component
{
    private const float ClaimSeconds = 0.3f;

    /// <summary>
    /// Build and Init both choose the layout from it, so the popup sets it in the creation template
    /// and not afterwards.
    /// </summary>
    public Vector2 Size = new(880, 230);

    [Inject]
    private IEndlessIapManager m_EndlessIap = null!;

    [Inject]
    private ProductsManager m_Products = null!;

    [Inject]
    private RewardsEmitter m_RewardsEmitter = null!;

    /// <summary>
    /// Keeps each definition beside its view in the order of the step, so that the claim can
    /// animate the view and still know the kind of reward.
    /// </summary>
    private readonly List<(RewardDefinition Reward, RewardElementVisuals View)> m_Elements = [];
    private Panel m_Plate = null!;
    private Row m_Rewards = null!;
    private Group m_Buttons = null!;
    private PriceButton m_Take = null!;
    private RewardedVideoButton m_Watch = null!;
    private Node m_Ring = null!;
    private Image m_Lock = null!,
        m_Check = null!;

    /// <summary>
    /// Picks between two layouts: 880 by 230 is wide, as 880 is more than 460, and the button
    /// stands beside the rewards; 416 by 290 is not, as 416 is less than 580, and the button goes
    /// below them.
    /// </summary>
    private bool IsWide => Size.X > 2 * Size.Y;

    protected override void Build(Builder b)
    {
        var button = new Vector2(IsWide ? 290 : 330, 96);
        b.Size(Size.X, Size.Y)
            .Panel(out m_Plate, "plate")
            .ReadyRing(out m_Ring, 36)
            .Row(out m_Rewards, _ => { }, gap: IsWide ? 26 : 8, size: new(IsWide ? 520 : Size.X - 20, 170), at: IsWide ? new(-160, 28) : new(0, 84))
            .Child("Way", c =>
                c.Size(button.X, button.Y)
                    .At(IsWide ? 260 : 0, IsWide ? 4 : -76)
                    .Group(out m_Buttons)
                    .PriceButton(out m_Take, button)
                    .VideoButton(
                        out m_Watch,
                        "EndlessIap",
                        "small-video",
                        Localization.GetTranslation("EndlessIap_Free_Button"),
                        x => x.DisableAfterWatch = false,
                        button
                    )
                    .Image(out m_Lock, "icons/lock", size: new(64), at: new(18, 26), pin: Align.TopRight)
                    .Image(out m_Check, "icons/check", i => i.Active = false, size: new(120))
            );
    }

    /// <summary>Once for each slot.</summary>
    public void Init(bool isClaimable, Action onClaimButtonPressed, EndlessIapRewardStep step)
    {
        // In the narrow layout the rewards share 330 units and stop growing at 104: three would
        // get 110 and are cut to 104, while four get 82 each.
        float side = IsWide ? 136 : Math.Min(104, 330 / step.RewardDefinition.Count);
        foreach (var reward in step.RewardDefinition)
        {
            var view = Create(
                new Template<RewardElementVisuals>(x =>
                {
                    x.Side = side;
                    x.TextStyle = "amount";
                    x.Drop = 42;
                }),
                m_Rewards
            );
            // The view gets the amount that the manager has multiplied, while the list keeps the
            // definition with its plain amount.
            view.Init(reward, m_EndlessIap.GetMultipliedCoinReward(reward.Amount));
            m_Elements.Add((reward, view));
        }
        // Both buttons lead to the same callback, and the step's IsRv leaves just one of them
        // active. The handlers are added here, so a second call would make one press claim twice.
        m_Take.Clicked += onClaimButtonPressed;
        m_Watch.Init(onClaimButtonPressed);
        m_Take.Active = !step.IsRv;
        m_Watch.Active = step.IsRv;
        m_Plate.Style = step.IsPaid ? "plate-gold" : "plate";
        // A paid step has to bring its product, from which the localized price comes; other steps
        // show the free caption.
        if (step.IsPaid)
            m_Take.ShowMoney(m_Products.GetLocalizedPrice(step.ProductConfig!));
        else
            m_Take.ShowFree(Localization.GetTranslation("EndlessIap_Free_Button"));
        SetClaimable(isClaimable);
    }

    /// <summary>
    /// Ring and lock are opposites, and the button group takes presses only while the slot is
    /// claimable, so a locked step still shows its button and price.
    /// </summary>
    public void SetClaimable(bool isClaimable)
    {
        m_Ring.Active = isClaimable;
        m_Lock.Active = !isClaimable;
        m_Buttons.CatchesHits = isClaimable;
    }

    /// <summary>One reward after the other jumps, packs are opened, and the slot goes.</summary>
    public IEnumerator<Wait> ClaimRewardSequence()
    {
        // The buttons go first, so the step can't be pressed again while its rewards play.
        m_Take.Active = m_Watch.Active = m_Ring.Active = false;
        m_Plate.Style = "plate-own";
        m_Check.Active = true;
        m_Check.PopUp();
        foreach (var (reward, view) in m_Elements)
        {
            Sound.Post("star", this);
            yield return view.PunchScale(new(0.45f), ClaimSeconds, 1);
            // Only card packs hold up the sequence; for other rewards the jump is all that is
            // shown here.
            if (reward.RewardTypeDef!.RewardType != ERewardConfigType.CardsPack)
                continue;
            // The flag is set by the emitter's callback at the end of its particles, and the wait
            // on it keeps the next reward from starting over an opening pack.
            bool areOpen = false;
            m_RewardsEmitter.EmitParticles(reward, view.Rect.Center, onAllParticlesEnd: () => areOpen = true);
            yield return Wait.Until(() => areOpen);
        }
        // Shrinks the slot to nothing but leaves the object alive; destroying it is up to the
        // popup that waits for this sequence.
        yield return this.ScaleTo(0, ClaimSeconds).Ease(Ease.InBack);
    }
}
