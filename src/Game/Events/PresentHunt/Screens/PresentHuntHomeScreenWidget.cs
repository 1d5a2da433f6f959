/*
 * Draws the state of the current box on the home page and opens the hunt's popup by click or deep
 * link. Refresh chooses what is drawn, and changes of box or time call it. New points take a
 * detour: OnPointsUpdated stores the gain, ShowInternal draws the total without it, and
 * TriggerSequence then flies the gain in and refreshes.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>How far the current box is. As a sequence of the home page it shows the points that the last level brought.</summary>
public sealed class PresentHuntHomeScreenWidget : HomeScreenWidget, ISequenceTrigger
{
    private const string TreasureHuntDeepLinkToken = "treasure-hunt";

    [Inject]
    private IPresentHuntEvent m_Hunt = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    [Inject]
    private HomeScreenSequenceRunner m_Sequences = null!;

    private SideButton m_Side = null!;
    private Chip m_Collected = null!;
    /// <summary>
    /// The gain that is still to be shown. Above zero it makes the sequence due, as long as the
    /// widget is visible.
    /// </summary>
    private int m_NewCollectedPoints;

    public override bool IsVisible => m_Hunt.IsPlayerOnEvent;
    public SequenceOrder Order => SequenceOrder.PresentHuntWidget;
    public bool ShouldTriggerSequence => m_NewCollectedPoints > 0 && IsVisible;

    protected override void Build(Builder b) =>
        b.With(out m_Side, x => (x.Icon, x.Tile) = ("icons/gift", "glass")).Chip(out m_Collected, "icons/sweet");

    protected override void OnCreate()
    {
        m_Side.Timer.LateFrom = TimeSpan.Zero;
        m_Side.Clicked += OpenPopup;
        m_Hunt.OnPointsUpdated.Listen(this, OnPointsUpdated);
        m_Hunt.OnIndexChanged.Listen(this, OnIndexChanged);
        m_Hunt.OnTimeUpdated.Listen(this, Refresh);
        m_Sequences.AddTriggerSequence(this, until: this);
    }

    protected override void OnUpdate()
    {
        // The player can drop out of the event while the home page stands, so the check is
        // repeated on update.
        if (!IsVisible)
            Hide();
    }

    public override void RunLink(DeepLink deepLink)
    {
        if (deepLink.CurrentToken == TreasureHuntDeepLinkToken)
            OpenPopup();
    }

    public IEnumerator<Wait> TriggerSequence()
    {
        yield return Wait.For(Above<HomeScreen>()!.ShowDioramaHomeScreen());
        m_Collected.Text = $"+{m_NewCollectedPoints}";
        // Cleared as soon as the chip's text holds the number, so that the sequence is no longer
        // due and a later ShowInternal draws the full total.
        m_NewCollectedPoints = 0;
        // Below what stands at the top of the base.
        m_Collected.Rect.Anchored = new(-190, -70);
        yield return Tween.Sequence(
            m_Collected.ScaleTo(1.2f, 0.25f).Ease(Ease.OutBack),
            Tween.Pause(0.35f),
            Tween.Together(m_Collected.AnchorTo(new(0, 10), 0.25f).Ease(Ease.InBack), m_Collected.ScaleTo(0, 0.25f).Ease(Ease.InQuart))
        );
        m_Collected.Active = false;
        m_Side.Picture.PunchScale(new(0.25f), 0.3f, 2);
        Sound.Post("star", this);
        Refresh();
    }

    protected override void ShowInternal()
    {
        m_Collected.Active = false;
        // With 30 points, 12 of them new, and a price of 50, the bar stands at 18 of 50 until the
        // sequence has run.
        if (m_NewCollectedPoints > 0)
            m_Side.ShowProgress(m_Hunt.Points - m_NewCollectedPoints, m_Hunt.PointsRequiredForCurrentIndex);
        else
            Refresh();
    }

    private void OnPointsUpdated(int amount, int total)
    {
        // A change of zero or less, such as points being spent, leaves the stored gain alone.
        if (amount > 0)
            m_NewCollectedPoints = amount;
    }

    private void OnIndexChanged(int index) => Refresh();

    private void Refresh()
    {
        int price = m_Hunt.PointsRequiredForCurrentIndex;
        // The order of the questions matters, as each assumes the ones before it. Past the last
        // box there is no step, so that comes first. With a price of 50, 40 points show progress;
        // 50 show the box as collected until it is opened; then the timer runs while time remains,
        // and after that the box is ready.
        if (m_Hunt.GetRewardStep(m_Hunt.BoxIndex) is null)
            m_Side.Caption = Localization.GetTranslation("Kit_Finished");
        else if (m_Hunt.Points < price)
            m_Side.ShowProgress(m_Hunt.Points, price);
        else if (!m_Hunt.CurrentSlotWasOpened)
            m_Side.ShowReady(Localization.GetTranslation("Holiday_Widget_Collected"));
        else if (m_Hunt.GetSlotRemainingTime() > TimeSpan.Zero)
            m_Side.ShowTimer(m_Hunt.GetSlotRemainingTime, finished: ShowReady);
        else
            ShowReady();
    }

    private void ShowReady() => m_Side.ShowReady(Localization.GetTranslation("Holiday_Widget_Ready"));

    private void OpenPopup()
    {
        // A deep link can arrive while the popup is already up, and must not open a second one.
        if (!m_Frame.IsVisible<PresentsHuntsPopup>())
            m_Frame.Open<PresentsHuntsPopup>(new PresentsHuntsPopupProperties(OnPopupClosed));
    }

    /// <summary>
    /// The popup calls this when it has closed, because boxes may have been opened, claimed or
    /// skipped in it.
    /// </summary>
    private void OnPopupClosed()
    {
        Refresh();
        m_Side.Badge.HideNotification();
    }
}
