/*
 * Wraps the small race track in a button with a countdown and opens the race's main screen on a
 * click. Subclasses change the race by overriding Theme, which decides both the screen and when
 * the widget shows. Init asks for it to be shown again whenever the manager's state changes.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The race that the player is in, above his base.</summary>
public class PiggyRaceProgressWidget : HomeScreenProgressWidgetBase
{
    [Inject]
    protected IPiggyRaceManager m_Manager = null!;

    protected PiggyRaceProgressWidgetAnimation m_Track = null!;

    [Inject]
    private UIFrame m_Frame = null!;
    private Button m_Button = null!;
    private TimerChip m_Timer = null!;

    /// <summary>
    /// An unclaimed reward keeps it up after the player has left the event. The type check keeps it
    /// away from races of another theme.
    /// </summary>
    public override bool ShouldShowWidget => m_Manager.PiggyRaceType == Theme.Type && (m_Manager.IsPlayerOnEvent || m_Manager.ExistNonClaimedReward);

    protected virtual RaceTheme Theme => RaceTheme.Bricks;

    protected override void Build(Builder b) =>
        b.Size(HomeBanner.ProgressSize.X, HomeBanner.ProgressSize.Y)
            .With(out m_Button, x =>
            {
                x.Style = "bare";
                x.Contents = c => c.Use(out m_Track).Piece(out m_Timer, DescribeTimer, at: new(-70, -34), pin: Align.BottomRight);
            });

    public override void Init()
    {
        m_Button.OnClick(() => m_Frame.Open(Theme.MainScreen));
        m_Manager.OnStateChanged.Listen(this, RequestToBeShown);
    }

    protected override void OnEnable() => m_Timer.CountDown(() => m_Manager.RemainingTime);

    private static void DescribeTimer(TimerChip timer)
    {
        timer.Height = 44;
        timer.TextStyle = "caption";
        timer.FinishedKey = "PiggyRaceWidgetFinished";
    }
}
