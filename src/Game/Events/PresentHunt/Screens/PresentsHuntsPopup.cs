/*
 * Shows the hunt's countdown, the way to the grand prize, the storage button and a column of box
 * slots, which Refresh fills from the event's BoxIndex. A claim or skip hands the event a callback
 * that starts Present. That plays the slot's farewell, lets SwapSlotsSequence move the others up
 * and refresh them, and then runs the follow-up. Until the swap is over, a flag holds off further
 * claims and skips.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class PresentsHuntsPopupProperties(Action? closeCallback) : ScreenPropertiesBase
{
    public Action? CloseCallback => closeCallback;
}

/// <summary>The current box and the two that follow. When one is claimed or skipped the others move up, and a spare slot comes in below.</summary>
public sealed class PresentsHuntsPopup : UIScreen<PresentsHuntsPopupProperties>
{
    private const int VisibleSlots = 3;
    private const float AllOpenedHeight = 240;
    private const float MoveUpDuration = 0.4f,
        BetweenCardWaitDuration = 0.12f;

    [Inject]
    private IPresentHuntEvent m_Hunt = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private readonly List<PresentHuntRewardSlot> m_RewardSlots = [];
    private EventPopup m_Popup = null!;
    private PiggyBankButton m_PiggyBank = null!;
    private FillBar m_FinalProgress = null!;
    private RewardSlot m_FinalReward = null!;
    private Node m_Slots = null!;
    private Text m_FinalTitle = null!,
        m_AllOpened = null!;
    /// <summary>
    /// The second flag is raised by the event and read after the animation, so the prize's popup
    /// does not cover the leaving box.
    /// </summary>
    private bool m_IsAnimationSequenceInProgress,
        m_ShouldShowFinalRewardPopup;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, "hunt", "Holiday_Title", c =>
            c.Line(146, r =>
                    r.Use(out m_PiggyBank)
                        .Column(p => p.Flex().Label(out m_FinalTitle, "strong", "").FillBar(out m_FinalProgress, "pink"), gap: 12)
                        .RewardSlot(out m_FinalReward, 146)
                )
                .Child(out m_Slots, s =>
                    s.Strip(Align.Top, HeightOf(VisibleSlots)).Label(out m_AllOpened, "paper-title", "Holiday_AllOpened", size: new(760, 200))
                )
        );

    protected override void OnOpening()
    {
        m_Popup.Timer.CountDown(() => m_Hunt.RemainingTime);
        // One slot more than is visible: the last is the spare that comes in from below.
        for (int i = 0; i <= VisibleSlots; i++)
        {
            var slot = Create<PresentHuntRewardSlot>(m_Slots);
            slot.Init(Claim, Skip);
            m_RewardSlots.Add(slot);
        }
        m_Hunt.OnFinalRewardClaimed.Listen(WhileOn, OnFinalRewardClaimed);
        Refresh();
    }

    protected override void OnOpened()
    {
        if (m_Hunt.ShouldShowPremiumStorage)
            m_PiggyBank.OpenPiggyBankPopup();
    }

    protected override void OnUpdate()
    {
        m_PiggyBank.Active = m_Hunt.ShouldShowPiggyBank;
        // An event that ends while the popup is still opening closes it once it has opened.
        if (!m_Hunt.IsPlayerOnEvent && State == ScreenState.Opened)
            UI_Close();
    }

    protected override void OnClosed() => Properties!.CloseCallback?.Invoke();

    /// <summary>The upper edge of a place in the column.</summary>
    private static Vector2 Pivot(int place) =>
        new(0, place == 0 ? 0 : -PresentHuntRewardSlot.ActiveHeight - (place - 1) * PresentHuntRewardSlot.Height - place * FeatureFrame.Gap);

    /// <summary>
    /// The next free place, less the gap before it. With a gap g, Pivot(3) lies 404 + 2 * 220 + 3g
    /// down, so three slots take 844 + 2g, and one takes 404. It needs at least one slot, as 0
    /// would give a negative height.
    /// </summary>
    private static float HeightOf(int slots) => -Pivot(slots).Y - FeatureFrame.Gap;

    private void OnFinalRewardClaimed() => m_ShouldShowFinalRewardPopup = true;

    private void Refresh()
    {
        foreach (var (place, slot) in m_RewardSlots.Index())
        {
            slot.UpdateSlotContent(isActive: place == 0, m_Hunt.BoxIndex + place);
            slot.Rect.Anchored = Pivot(place);
        }
        // The spare is filled like the others, since MoveUp needs its RewardStep, and hidden only
        // afterwards.
        m_RewardSlots[^1].Active = false;
        // Near the end of the track fewer boxes remain than places, and the column shrinks with
        // them.
        int left = m_RewardSlots.Take(VisibleSlots).Count(slot => slot.RewardStep is not null);
        m_AllOpened.Active = left == 0;
        m_Slots.Rect.Height = m_AllOpened.Active ? AllOpenedHeight : HeightOf(left);
        m_PiggyBank.Active = m_Hunt.ShouldShowPiggyBank;

        var table = m_Hunt.RewardsConfig!;
        int boxes = m_Hunt.BoxIndex,
            finalBox = table.BoxRequiredForFinalReward;
        // The prize comes with the box of index finalBox, so it is won once the current index lies
        // past it: with 9, at 10 and not yet at 9.
        bool isWon = boxes > finalBox;
        m_FinalTitle.Value = Localization.GetTranslation(isWon ? "Holiday_FinalReward_Title" : "Holiday_FinalReward_Hint");
        m_FinalProgress.Show(isWon ? 1 : (float)boxes / finalBox, isWon ? $"{boxes}" : $"{boxes}/{finalBox + 1}");
        m_FinalReward.IsSpecial = true;
        m_FinalReward.Show(table.FinalReward.RewardTypeDef!.Icon, table.FinalReward.Amount, isWon ? SlotState.Claimed : SlotState.Waiting);
    }

    private void Claim()
    {
        // During the animation the first slot is on its way out or the list is being turned, so a
        // press must not start another claim.
        if (!m_IsAnimationSequenceInProgress)
            m_Hunt.ClaimRewards(() => Run(Present(m_RewardSlots[0].ClaimingSequence(), ShowFinalReward)));
    }

    private void Skip()
    {
        if (!m_IsAnimationSequenceInProgress)
            m_Hunt.SkipRewards(followUp => Run(Present(m_RewardSlots[0].SkipPremiumSequence(m_PiggyBank), followUp)));
    }

    private IEnumerator<Wait> Present(IEnumerator<Wait> farewell, Action followUp)
    {
        m_IsAnimationSequenceInProgress = true;
        yield return Wait.For(farewell);
        yield return Wait.For(SwapSlotsSequence());
        // Lowered before the follow-up, so the popup takes presses again from then on.
        m_IsAnimationSequenceInProgress = false;
        followUp();
    }

    private IEnumerator<Wait> SwapSlotsSequence()
    {
        // The order of the list is the order in the column. The slot that left goes to the end and
        // becomes the new spare, so none has to be created.
        var gone = m_RewardSlots[0];
        m_RewardSlots.RemoveAt(0);
        m_RewardSlots.Add(gone);
        for (int place = 0; place < VisibleSlots; place++)
        {
            m_RewardSlots[place].MoveUp(Pivot(place), becomesActive: place == 0, MoveUpDuration);
            yield return Wait.Seconds(BetweenCardWaitDuration);
        }
        // The last slot began to move one short pause ago, so a full move's time covers its end.
        // Refresh sets the places directly and would cut a running move short.
        yield return Wait.Seconds(MoveUpDuration);
        Refresh();
    }

    private void ShowFinalReward()
    {
        if (m_ShouldShowFinalRewardPopup)
            m_Frame.Open<PresentHuntFinalRewardPopup>(new PresentHuntFinalRewardPopupProperties(m_Hunt.RewardsConfig!.FinalReward));
        // Lowered after each claim, so one signal from the event shows the prize once.
        m_ShouldShowFinalRewardPopup = false;
    }
}
