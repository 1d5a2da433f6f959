/*
 * Draws one box and takes it through its stages. The popup calls Init once, then UpdateSlotContent
 * whenever the slot gets a box; DetermineState turns points, opening and time into a Stage, and
 * Show sets the parts of the slot for it. During a wait OnUpdate follows the countdown and moves
 * the stage on. Claims and skips leave through the two callbacks, and the popup then runs
 * ClaimingSequence or SkipPremiumSequence here, and MoveUp on the slots behind.
 */
using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>One box of the track. The current one is taller, and offers what can be done with it now.</summary>
public sealed class PresentHuntRewardSlot : Component
{
    /// <summary>
    /// A free box goes through LockedByPoints, CanOpen, LockedByTime, FreeToSkip and Claimable, and
    /// may pass over stages that already lie behind it. A premium box goes from CanOpen to
    /// Claimable, with LockedByPremium between them while the pass is missing.
    /// </summary>
    private enum Stage
    {
        /// <summary>
        /// For boxes that stand behind the current one, whatever the points are.
        /// </summary>
        Inactive,
        LockedByPoints,
        CanOpen,
        LockedByTime,
        FreeToSkip,
        LockedByPremium,
        Claimable,
        /// <summary>
        /// Entered as an exit animation starts. It has no action, so the buttons vanish and cannot
        /// be pressed again on the way out.
        /// </summary>
        Leaving,
    }

    /// <summary>
    /// The popup computes the places in its column from both heights, so a change here also moves
    /// the slots below.
    /// </summary>
    public const float Height = 220,
        ActiveHeight = 404;

    private const float Width = 900,
        ActiveRewardsScale = 1.16f,
        LongWordShrink = 0.6f,
        AfterAllRewardsClaimAnimationDelay = 0.5f,
        DismissSeconds = 0.25f;
    private static readonly Vector2 s_ButtonSize = new(400, 112),
        s_ButtonPlace = new(-32, 38);

    [Inject]
    private IPresentHuntEvent m_Hunt = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private readonly List<PresentHuntRewardElement> m_Elements = [];
    private Panel m_Plate = null!;
    private Milestone m_Number = null!;
    private Row m_Rewards = null!;
    private Node m_PremiumSign = null!,
        m_Collecting = null!;
    private Image m_Present = null!,
        m_Lock = null!;
    private Chip m_Price = null!;
    private FillBar m_Points = null!;
    private TimerChip m_Timer = null!;
    private Button m_Action = null!,
        m_PremiumSkip = null!;
    private RewardedVideoButton m_TimeSkip = null!;
    private Particles m_Confetti = null!;
    /// <summary>
    /// Both come from Init, which must therefore run before a stage is shown or a skip is asked
    /// for.
    /// </summary>
    private Action m_OnClaimButtonPressed = null!,
        m_OnSkipButtonPressed = null!;
    private Stage m_Stage;

    /// <summary>None past the end of the track, where no slot shows.</summary>
    public PresentHuntRewardStep? RewardStep { get; private set; }

    /// <summary>
    /// Relies on the event having its config by the time a slot is filled.
    /// </summary>
    private PresentHuntRewardsConfig Table => m_Hunt.RewardsConfig!;

    /// <summary>Of a box that was opened and takes its time.</summary>
    private Stage StageByTime =>
        m_Hunt.GetSlotRemainingTime() is { Ticks: > 0 } remaining
            ? remaining.TotalSeconds > Table.TimeToFreeSkipInSecond
                ? Stage.LockedByTime
                : Stage.FreeToSkip
            : Stage.Claimable;

    protected override void Build(Builder b)
    {
        BuildPlate(b);
        BuildButtons(b);
        b.Child("Confetti", c => c.At(280, 80).Particles(out m_Confetti, "fx/canvas-confetti", p => p.Stop()));
    }

    private void BuildPlate(Builder b) =>
        b.Size(Width, Height)
            .Pin(Align.Top)
            .Panel(out m_Plate, "plate")
            .Milestone(out m_Number, height: 72, at: new(24, -22), pin: Align.TopLeft)
            .Row(out m_Rewards, _ => { }, gap: 18, align: Align.Left, size: new(490, 150), at: new(124, -30), pin: Align.TopLeft)
            .Image(out m_Present, "icons/gift", size: new(230, 230), at: new(-40, -14), pin: Align.TopRight)
            .Image(out m_Lock, "icons/lock", size: new(110, 110), at: new(-30, -130), pin: Align.TopRight)
            .Chip(out m_Price, "icons/sweet", at: new(-70, -74), pin: Align.TopRight)
            .Child(out m_PremiumSign, c =>
                c.Size(240, 180)
                    .Pin(Align.TopRight)
                    .At(-24, -16)
                    .Image("icons/season-pass", size: new(140, 120), at: new(0, 26))
                    .Label("paper-heading", "Holiday_Premium", size: new(240, 50), at: new(0, -58))
            )
            .Child(out m_Collecting, c =>
                c.Size(Width - 64, 130)
                    .Pin(Align.Bottom)
                    .At(0, 30)
                    .Label("strong", "Holiday_Collect_Hint", size: new(Width - 80, 50), at: new(0, 36))
                    .FillBar(out m_Points, "pink", size: new(720, 52), at: new(30, -26))
                    .Image("icons/sweet", size: new(110, 110), at: new(-350, -26))
            )
            .TimerChip(out m_Timer, at: new(150, 62), pin: Align.BottomLeft);

    /// <summary>The video's button takes the place of the other while time must pass.</summary>
    private void BuildButtons(Builder b) =>
        b.Button(out m_Action, size: s_ButtonSize, at: s_ButtonPlace, pin: Align.BottomRight)
            .VideoButton(
                out m_TimeSkip,
                "PresentHuntSkip",
                "video",
                " ",
                x => x.DisableAfterWatch = false,
                s_ButtonSize,
                s_ButtonPlace,
                Align.BottomRight
            )
            .Button(
                out m_PremiumSkip,
                "neutral",
                Localization.GetTranslation("Mission_refresh"),
                "icons/piggy",
                size: s_ButtonSize,
                at: new(32, s_ButtonPlace.Y),
                pin: Align.BottomLeft
            );

    public void Init(Action onClaimButtonPressed, Action onSkipButtonPressed)
    {
        m_OnClaimButtonPressed = onClaimButtonPressed;
        m_OnSkipButtonPressed = onSkipButtonPressed;
        m_Timer.LateFrom = TimeSpan.Zero;
        m_PremiumSkip.OnClick(Skip);
        m_PremiumSkip.Label!.Shrink = m_TimeSkip.Button.Label!.Shrink = LongWordShrink;
        m_TimeSkip.Init(SkipTime);
    }

    public void UpdateSlotContent(bool isActive, int boxIndex)
    {
        RewardStep = m_Hunt.GetRewardStep(boxIndex);
        Node.Name = isActive ? "CurrentBox" : "NextBox";
        // Past the end of the track the slot hides, and the rest of its content stays as it was.
        Active = RewardStep is not null;
        if (RewardStep is not { } step)
            return;
        // Slots are used again after an exit animation, which leaves the slot and its gift at
        // scale 0. Both are put back here, the gift further down.
        Scale = Vector3.One;
        Rect.SizeDelta = new(Width, isActive ? ActiveHeight : Height);
        // Free boxes change colour in pairs: of the indexes 0 to 7, pink are 1, 2, 5 and 6, and
        // blue are 0, 3, 4 and 7.
        m_Plate.Style =
            step.IsPremium ? "plate-gold"
            : boxIndex % 4 is 1 or 2 ? "hunt-pink"
            : "hunt-blue";
        m_Number.Show(boxIndex + 1, isActive);
        m_Price.Text = IconAmount.Format(step.RequiredPoints);
        m_Price.Active = !isActive && !step.IsPremium;
        m_PremiumSign.Active = !isActive && step.IsPremium;
        m_Present.Active = isActive;
        m_Present.Scale = Vector3.One;
        // The row is 490 wide. Three rewards of 150 with gaps of 18 take 486 and just fit; at 1.16
        // they would need about 564, while two need about 369.
        m_Rewards.Scale = new(isActive && step.RewardDefinitions.Count < 3 ? ActiveRewardsScale : 1);
        PresentHuntRewardElement.Fill(m_Rewards, m_Elements, step.RewardDefinitions);
        m_Points.Show(m_Hunt.Points, step.RequiredPoints);
        Show(isActive ? DetermineState(step) : Stage.Inactive);
    }

    public void Skip() => m_OnSkipButtonPressed();

    public void MoveUp(Vector2 place, bool becomesActive, float seconds)
    {
        // Nothing is left to bring in, so the slot stays hidden.
        if (RewardStep is null)
            return;
        // A hidden slot is the spare one. It starts from scale 0 and grows while it moves to its
        // place.
        if (!Active)
        {
            Active = true;
            Scale = default;
            Node.ScaleTo(1, seconds).Ease(Ease.InSine);
        }
        Node.AnchorTo(place, seconds).Ease(Ease.InOutSine);
        // This grows the frame from 220 to 404. The content of the current box follows when the
        // popup calls UpdateSlotContent after the move.
        if (becomesActive)
            Node.SizeTo(new(Width, ActiveHeight), seconds).Ease(Ease.InOutSine);
    }

    public IEnumerator<Wait> ClaimingSequence()
    {
        Show(Stage.Leaving);
        Sound.Post("packWind", this);
        yield return m_Present.PunchRotation(new(0, 0, 14), 0.45f, 6);
        Sound.Post("packBurst", this);
        m_Confetti.Play();
        m_Present.ScaleTo(0, 0.2f).Ease(Ease.InBack);
        // The rewards go one after another, and a pack holds up the rest until its particles have
        // ended, unless the cheat flag skips packs.
        foreach (var element in m_Elements)
            yield return Wait.For(element.SetClaim(m_Hunt.CHEAT_SkipBoosterPackAnimation));
        yield return Wait.Seconds(AfterAllRewardsClaimAnimationDelay);
        yield return Dismiss();
    }

    public IEnumerator<Wait> SkipPremiumSequence(PiggyBankButton piggyBank)
    {
        Show(Stage.Leaving);
        yield return m_Present.ScaleTo(0, DismissSeconds).Ease(Ease.InBack);
        // A reward starts when the one before it has landed, and the button bounces at every
        // landing.
        foreach (var element in m_Elements)
            yield return Wait.For(element.SkipRewardAnimation(piggyBank.Rect.Center, piggyBank.PlayReceiveItemAnimation));
        yield return Dismiss();
    }

    protected override void OnUpdate()
    {
        // These stages can end without a press on this slot: two through time, and LockedByPremium
        // through a purchase elsewhere.
        if (m_Stage is Stage.LockedByTime or Stage.FreeToSkip)
            FollowCountdown();
        // The pass can be bought in the storage, over this slot.
        else if (m_Stage == Stage.LockedByPremium && m_Hunt.HasPremium)
            Show(Stage.Claimable);
    }

    /// <summary>
    /// Points are asked first, then the opening, then the wait. With a price of 50, 40 points give
    /// LockedByPoints and 50 give CanOpen. Once the box is opened and the free skip set to 300
    /// seconds, 301 left give LockedByTime, 300 give FreeToSkip and 0 gives Claimable.
    /// LockedByPremium does not come from here but from a press on the open button.
    /// </summary>
    private Stage DetermineState(PresentHuntRewardStep step) =>
        m_Hunt.Points < step.RequiredPoints ? Stage.LockedByPoints
        : !m_Hunt.CurrentSlotWasOpened ? Stage.CanOpen
        : StageByTime;

    private void Show(Stage stage)
    {
        // Must be set before FollowCountdown runs below, which compares it with the time and calls
        // Show again if they differ.
        m_Stage = stage;
        m_Collecting.Active = stage == Stage.LockedByPoints;
        m_Lock.Active = m_PremiumSkip.Active = stage == Stage.LockedByPremium;
        // The video button and the timer are reset first, so that a stage can follow any other
        // without leftovers; a running wait turns them on again below.
        m_TimeSkip.Active = false;
        m_Timer.Say("");
        ShowAction(stage);
        if (stage is Stage.CanOpen or Stage.Claimable or Stage.LockedByTime)
            m_Present.PunchScale(new(0.12f), 0.4f, 2);
        if (stage is not (Stage.LockedByTime or Stage.FreeToSkip))
            return;
        m_Timer.CountDown(m_Hunt.GetSlotRemainingTime);
        SetSkipText();
        // Brings the video button back at once instead of at the next update.
        FollowCountdown();
    }

    private void ShowAction(Stage stage)
    {
        (string Name, string Style, string Key, Action Pressed)? action = stage switch
        {
            Stage.CanOpen => ("Open", "neutral", "Holiday_Open", OpenButtonPressed),
            Stage.FreeToSkip => ("FreeSkip", "confirm", "Holiday_FreeSkip", SkipTime),
            Stage.LockedByPremium => ("Pass", "confirm", "Holiday_GetPass", OpenStorage),
            Stage.Claimable => ("Claim", "confirm", "Kit_Claim", m_OnClaimButtonPressed),
            _ => null,
        };
        // Without an action the button hides. In LockedByTime that leaves its place to the video
        // button.
        m_Action.Active = action is not null;
        if (action is not var (name, style, key, pressed))
            return;
        m_Action.Node.Name = name;
        m_Action.Style = style;
        m_Action.Caption = Localization.GetTranslation(key);
        m_Action.OnClick(pressed);
    }

    private void FollowCountdown()
    {
        m_TimeSkip.Active = m_Stage == Stage.LockedByTime;
        // Show runs only when the stage changes, since it also restarts the timer and the gift's
        // punch, which must not happen on every update.
        if (m_Stage != StageByTime)
            Show(StageByTime);
    }

    /// <summary>It names the time only when a skip leaves something to wait for.</summary>
    private void SetSkipText() =>
        m_TimeSkip.Button.Caption =
            m_Hunt.GetSlotRemainingTime().TotalSeconds > Table.TimeToSkipInSeconds
                ? Localization.GetFormattedTranslation(
                    "Holiday_SkipTime",
                    LocalizedRemainingTime.GetLocalizedTimeFromSeconds(Table.TimeToSkipInSeconds)
                )
                : Localization.GetTranslation("Mission_refresh");

    private void OpenButtonPressed()
    {
        // A premium box returns before the slot is opened in the event, so it starts no wait here;
        // the pass alone decides whether it can be claimed.
        if (RewardStep!.IsPremium)
        {
            Show(m_Hunt.HasPremium ? Stage.Claimable : Stage.LockedByPremium);
            return;
        }
        m_Hunt.OpenSlotAndSetClaimingTime();
        // If no time remains after the opening, this goes straight to Claimable.
        Show(StageByTime);
    }

    private void OpenStorage() => m_Frame.Open<PresentsHuntsPremiumStoragePopup>(new PresentsHuntsPremiumStoragePopupProperties(currentSlot: this));

    private void SkipTime()
    {
        m_Hunt.SkipTime();
        // The "or" belongs to the pattern, so Alive guards both stages. Show runs even if the
        // stage stays the same, because the caption may change: with a skip of 3600 seconds, a
        // wait that falls from 5000 to 1400 no longer names the time.
        if (Alive && m_Stage is Stage.LockedByTime or Stage.FreeToSkip)
            Show(StageByTime);
    }

    private Tween Dismiss() => Node.ScaleTo(0, DismissSeconds).Ease(Ease.InBack);
}
